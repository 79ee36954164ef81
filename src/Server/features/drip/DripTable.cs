namespace Marrowick.Server;

internal sealed record DripTable(DripTable.Day[] DailyDripDays, DripTable.Offer DailyDrip)
{
    public Day[] FindDays(int dripId) => Array.FindAll(DailyDripDays, day => day.DripId == dripId);

    /// <param name="Number">Counted from 1.</param>
    internal sealed record Day(
        int DripId, [property: System.Text.Json.Serialization.JsonPropertyName("day")] int Number, int RewardId);

    /// <param name="After">The level after whose first star it is sold.</param>
    internal sealed record Offer(string After);
}
