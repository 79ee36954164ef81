namespace Marrowick.Content;

/// <summary>Coins that an average player earns by winning a level for the first time.</summary>
internal static class Wages
{
    /// <summary>Number of story levels before each venue.</summary>
    private static readonly Dictionary<int, int> s_LevelsBefore = new() { [1] = 0, [2] = 30, [3] = 50, [11] = 60 };

    /// <param name="number">Number of the level in the venue, starting at 1.</param>
    public static double Of(int venueId, int number)
    {
        var level = s_LevelsBefore.GetValueOrDefault(venueId) + number;
        return level < 10 ? 80 + (500 - 80) * (level - 1) / 9.0 : 250 + 25 * level;
    }
}
