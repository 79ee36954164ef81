namespace Marrowick.Protocol;

/// <summary>What good service is worth in events. Game and server have to come to the same sum.</summary>
/// <param name="ChainLink">The first link of a chain brings as much, the second twice that, and so on.</param>
public sealed record ProjectPoints(
    int Coin, int Heart, int DelightedGuest, int QuickService, int ChainLink, int ColorMatch, int BriskoMode)
{
    /// <summary>With the bonus for events won in a row. Halves go to the even neighbour.</summary>
    public static int AddBonus(int points, float multiplier) => (int)MathF.Round(points * multiplier);

    /// <param name="chains">The length of each.</param>
    /// <param name="collected">Points that guests have left.</param>
    public int Count(
        int coins, int hearts, int delightedGuests, int quickServices, IEnumerable<int> chains, int colorMatches,
        int briskoModes, int collected) =>
        collected
        + coins * Coin
        + hearts * Heart
        + delightedGuests * DelightedGuest
        + quickServices * QuickService
        + chains.Sum(length => ChainLink * length * (length + 1) / 2)
        + colorMatches * ColorMatch
        + briskoModes * BriskoMode;
}
