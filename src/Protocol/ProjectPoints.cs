namespace Marrowick.Protocol;

/// <summary>
/// Points for good service in event levels. Shared, because game and server must calculate the same sum.
/// </summary>
/// <param name="ChainLink">Points of the first link in a chain; the second one counts twice as much, and so on.</param>
public sealed record ProjectPoints(
    int Coin, int Heart, int DelightedGuest, int QuickService, int ChainLink, int ColorMatch, int BriskoMode)
{
    /// <summary>Adds the bonus for consecutive events. Halves are rounded to even.</summary>
    public static int AddBonus(int points, float multiplier) => (int)MathF.Round(points * multiplier);

    /// <param name="chains">Length of each chain.</param>
    /// <param name="collected">Points that guests have left on tables.</param>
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
