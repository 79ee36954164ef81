/*
 * Lists the chapters that quick play can deal from, and deals a new level from a chosen one.
 * SetChapter checks its request against the list of ShowChapters, so both follow
 * QuickPlay.FindLevels.
 */
namespace Marrowick.Server;

/// <summary>Lets developers choose the chapter of the next quick play level.</summary>
internal static class QuickPlayCheats
{
    [Call("cheats/player/infinite/eligible/chapters")]
    public static ChaptersAnswer ShowChapters(Turn turn) => new(
        [.. QuickPlay.FindLevels(turn).Select(static level => new EventTable.ChapterPath(level.VenueId, level.ChapterId)).Distinct()]);

    /// <summary>The session is null while quick play is locked.</summary>
    [Call("cheats/player/infinite/chapter/set")]
    public static SessionAnswer SetChapter(Turn turn, ChapterRequest request)
    {
        // Checked first, so an unlisted chapter leaves the current session as it was.
        if (!ShowChapters(turn).EligibleChapters.Contains(request.ChapterId))
            throw new RefusedException($"quick play deals no levels of {request.ChapterId}");
        // Without a session nothing is dealt, and the call still answers instead of being refused.
        if (QuickPlay.Find(turn) is { } state)
            QuickPlay.Deal(turn, state, request.ChapterId);
        return new SessionAnswer(QuickPlay.Describe(turn));
    }

    internal sealed record ChaptersAnswer(EventTable.ChapterPath[] EligibleChapters);

    internal sealed record ChapterRequest(EventTable.ChapterPath ChapterId);

    internal sealed record SessionAnswer(QuickPlaySession? InfinitePlaySession);
}
