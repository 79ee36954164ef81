namespace Marrowick.Server;

/// <summary>Times of the year in which the town has something of its own.</summary>
internal static class Seasons
{
    public const string Winter = "4001";

    /// <summary>The present time of each, or the next one.</summary>
    [AddsTo(AnswerPart.Overrides)]
    public static object Describe(Turn turn)
    {
        var (start, end) = Calendar.WinterAt(turn.Now);
        return new { Tags = new[] { new { Id = Winter, StartDate = start, EndDate = end } } };
    }

    /// <summary>Whether one of the tags has its time now. Without tags it always is.</summary>
    public static bool AreOn(long now, string[] tags) =>
        tags.Length == 0 || tags.Contains(Winter) && Calendar.WinterAt(now).Start <= now;
}
