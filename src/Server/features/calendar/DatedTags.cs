using System.Globalization;

namespace Marrowick.Server;

/// <summary>Named times, by which the configuration says what is there for a while only.</summary>
internal static class DatedTags
{
    public const string Winter = "4001";

    /// <summary>Marks the chapter of the episode, and nothing else.</summary>
    public const string Episode = "5001";

    /// <summary>Marks whatever else there is for one season.</summary>
    public const string Season = "5003";

    public const string QuestChain = "5004";

    /// <summary>Marks a collection and the outfits in it.</summary>
    public const string LanternNight = "lantern-night";

    /// <summary>The present time of each, or the next one.</summary>
    [AddsTo(AnswerPart.Overrides)]
    public static object Describe(Turn turn) => new { Tags = FindAll(turn.Now) };

    /// <summary>Whether one of the tags has its time now. Without tags it always is.</summary>
    public static bool AreOn(long now, string[] tags) =>
        tags.Length == 0 || FindAll(now).Any(tag => tags.Contains(tag.Id) && tag.StartDate <= now && now < tag.EndDate);

    /// <summary>Its present time, or the last or next one.</summary>
    public static Tag? Find(long now, string id) => Array.Find(FindAll(now), tag => tag.Id == id);

    private static Tag[] FindAll(long now)
    {
        var (winterStart, winterEnd) = Calendar.WinterAt(now);
        var season = Calendar.RunAround(RunKind.Episode, now);
        return
        [
            new Tag(Winter, winterStart, winterEnd),
            Make(Episode, season),
            Make(Season, season),
            Make(QuestChain, Calendar.RunAround(RunKind.QuestChain, now)),
            Make(LanternNight, Calendar.RunAround(RunKind.LanternNight, now)),
            // The week before still has prizes to take.
            .. Calendar.RunsWithin(RunKind.MiniGames, season)
                .Prepend(Calendar.RunAround(RunKind.MiniGames, season.Start - 1))
                .Select(week => Make(week.Id.ToString(CultureInfo.InvariantCulture), week)),
        ];

        static Tag Make(string id, Run run) => new(id, run.Start, run.End);
    }

    internal sealed record Tag(string Id, long StartDate, long EndDate);
}
