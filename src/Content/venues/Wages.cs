namespace Marrowick.Content;

/// <summary>What the first win of a level brings to an average player, in coins.</summary>
internal static class Wages
{
    /// <summary>How many levels of the story lie before each venue.</summary>
    private static readonly Dictionary<int, int> s_LevelsBefore = new() { [1] = 0, [2] = 30, [3] = 50, [11] = 60 };

    /// <param name="number">In the venue, from 1.</param>
    public static double Of(int venueId, int number)
    {
        var level = s_LevelsBefore.GetValueOrDefault(venueId) + number;
        return level < 10 ? 80 + (500 - 80) * (level - 1) / 9.0 : 250 + 25 * level;
    }
}
