namespace Marrowick.Server;

internal sealed record DripTable(DripTable.Day[] DailyDripDays, DripTable.Offer DailyDrip)
{
    public Day[] FindDays(int dripId) => Array.FindAll(DailyDripDays, day => day.DripId == dripId);

    /// <param name="Number">From 1.</param>
    internal sealed record Day(
        int DripId, [property: System.Text.Json.Serialization.JsonPropertyName("day")] int Number, int RewardId);

    /// <param name="After">Level whose first star unlocks the offer.</param>
    internal sealed record Offer(string After);
}
