using System.Globalization;

namespace Marrowick.Server;

/// <summary>Named time spans, by which the configuration marks temporary content.</summary>
internal static class DatedTags
{
    public const string Winter = "4001";

    /// <summary>Active during the chapter of the episode.</summary>
    public const string Episode = "5001";

    /// <summary>Active for one season, for all other seasonal content.</summary>
    public const string Season = "5003";

    public const string QuestChain = "5004";

    /// <summary>Active while the clothes of Lantern Night can be collected and bought.</summary>
    public const string LanternNight = "lantern-night";

    /// <summary>Current or next time span of each tag.</summary>
    [AddsTo(AnswerPart.Overrides)]
    public static object Describe(Turn turn) => new { Tags = FindAll(turn.Now) };

    /// <summary>Returns whether one of the tags is active; true without tags.</summary>
    public static bool AreOn(long now, string[] tags) =>
        tags.Length == 0 || FindAll(now).Any(tag => tags.Contains(tag.Id) && tag.StartDate <= now && now < tag.EndDate);

    /// <summary>Current time span of the tag, or the last or next one.</summary>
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
            // Includes the previous week, whose prizes can still be collected.
            .. Calendar.RunsWithin(RunKind.MiniGames, season)
                .Prepend(Calendar.RunAround(RunKind.MiniGames, season.Start - 1))
                .Select(week => Make(week.Id.ToString(CultureInfo.InvariantCulture), week)),
        ];

        static Tag Make(string id, Run run) => new(id, run.Start, run.End);
    }

    internal sealed record Tag(string Id, long StartDate, long EndDate);
}
