namespace Marrowick.Game;

/// <summary>Questions about the levels of story episodes.</summary>
public static class EpisodeLevelUtils
{
    /// <summary>An episode has opened the venue, or the player for good.</summary>
    [Unbuilt("days")]
    public static bool IsEpisodeVenueOpenOnMap(int venueId) =>
        PlayerDataController.Instance.GetVenueProgress(venueId) is { unlockedRestaurantRowVenue: true };

    /// <summary>What marks the chapters of the running episode; empty while there is none.</summary>
    [Unbuilt("days")]
    public static string GetTagIdForActiveEpisode() => "";

    [Unbuilt("days")]
    public static Chapter? GetFirstActiveEpisodeChapter() => null;

    [Unbuilt("days")]
    public static bool IsActiveEpisodeChapter(int venueId, int chapterId) => false;

    /// <summary>What the player must have reached before an episode can open the restaurant to him.</summary>
    [Unbuilt("days")]
    public static LevelPath GetMinVCLForEpisodeVenue(int venueId) => default;

    [Unbuilt("days")]
    public static bool WasVenueUsedForEpisodeThatEnded(int venueId) => false;

    /// <param name="forSpecificLevel">Undefined for the one to play next.</param>
    /// <param name="onComplete">Whether the intro is up.</param>
    [Unbuilt("days")]
    public static void OpenLevelIntro(Action<bool>? onComplete, LevelPath forSpecificLevel = default) =>
        InvokeUtils.ProtectedInvoke(onComplete, false);

    /// <summary>In a restaurant that the running episode has opened.</summary>
    public static bool IsInActiveEpisode(LevelPath levelPath) =>
        StaticConfigController.Instance.GetLevelById(levelPath) is { venue.isRestaurantRow: true, chapter: { } chapter }
        && chapter.HasTag(GetTagIdForActiveEpisode());

    public static bool IsEpisodeLevel(Level? level) => level is { type: Level.LevelType.episode };

    public static bool IsActiveEpisodeLevel(Level? level) =>
        IsEpisodeLevel(level) && level!.chapter is { } chapter && chapter.HasTag(GetTagIdForActiveEpisode());

    public static bool IsInEpisodeLevel() =>
        LTEventUtils.IsInEventLevel(Level.LevelType.episode)
        && LevelSelectionController.Instance.SelectedChapter is { } chapter
        && chapter.HasTag(GetTagIdForActiveEpisode());

    public static bool WasInEpisodeLevel() =>
        LevelSelectionController.Instance.PreviousFinishedLevelType == Level.LevelType.episode;

    /// <summary>What makes the selected chapter one of limited time: its tag, or that of its guests' dishes.</summary>
    public static Tag? GetActiveTagForSelectedChapter()
    {
        var selection = LevelSelectionController.Instance;
        return selection.SelectedLevelType == Level.LevelType.infinite ? null : selection.SelectedChapter switch
        {
            { type: ChapterType.NIPEvent } chapter => LimitedTimeIdSwapUtils.GetActiveSwapTagForChapter(chapter),
            { type: ChapterType.Episode } chapter => chapter.GetTag(),
            _ => null,
        };
    }
}
