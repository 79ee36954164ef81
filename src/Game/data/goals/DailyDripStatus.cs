/*
 * Reads a gift series in two steps: the constructor parses the series and its days, then ParseImpl
 * has each day look up its reward id with the drip id of the series.
 */
namespace Marrowick.Game;

/// <summary>Player's progress in a series of daily gifts.</summary>
public sealed class DailyDripStatus(DictParser parser)
{
    public static readonly Func<DictParser, DailyDripStatus> Parse = ParseImpl;

    public readonly int dripId = parser.GetInt("dripId");
    public readonly int nextCollectionDay = parser.GetInt("nextCollectionDay");

    /// <summary>Unix milliseconds.</summary>
    public readonly long nextCollectionAvailableDate = parser.GetLong("nextCollectionAvailableDate");

    public readonly DailyDripDay[] days = parser.GetParsedObjects("dailyDripDays", DailyDripDay.Parse);

    private static DailyDripStatus ParseImpl(DictParser parser)
    {
        var status = new DailyDripStatus(parser);
        // Called for its side effect: days that came without a reward id store the one found.
        foreach (var day in status.days)
            day.GetRewardId(status.dripId);
        return status;
    }
}
