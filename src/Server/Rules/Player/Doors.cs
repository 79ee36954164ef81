namespace Marrowick.Server;

/// <summary>What is open to a player. One star of a level opens the next one of its chapter.</summary>
internal static class Doors
{
    /// <summary>Levels may also have been added since he last played.</summary>
    public static PlayerRecord Open(RuleBook rules, PlayerRecord player) =>
        player.ChangeChapters((venueId, chapter) => chapter with
        {
            Levels = Open(chapter.Levels, rules.FindChapter(new LevelPath(venueId, chapter.Id, 1))?.Levels ?? []),
        });

    private static LevelProgress[] Open(LevelProgress[] open, LevelRules[] all)
    {
        var next = all.FirstOrDefault(level => open.All(other => other.Id != level.Id));
        // One that the game no longer has cannot be won.
        var last = open.LastOrDefault(level => all.Any(other => other.Id == level.Id));
        return next is null || last is { WinConditionsMet: [] }
            ? open
            : [.. open, LevelProgress.Untried(next.Id)];
    }
}
