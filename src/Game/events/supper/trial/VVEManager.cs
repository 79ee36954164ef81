namespace Marrowick.Game;

/// <summary>Lets a tester play any level as part of a venue event.</summary>
public sealed class VVEManager : ASingleton<VVEManager>
{
    private LevelPath[] m_FillerLevels = [];

    /// <summary>−1 before the first level.</summary>
    private int m_CurrentFillerLevel = -1;

    /// <summary>True while the panel is shown.</summary>
    public bool IsActive { get; set; }

    /// <param name="fillerLevels">
    /// Levels such as "1.4.201" for level 201 of chapter 4. Stops at the first invalid one.
    /// </param>
    public void FeedFillerLevels(IEnumerable<string> fillerLevels) =>
        m_FillerLevels = [.. fillerLevels.Select(Parse).TakeWhile(static level => level.IsDefined)];

    public void PlayLevel(string levelString)
    {
        if (Parse(levelString) is { IsDefined: true } level)
            PlayLevel(level);
    }

    /// <summary>Repeats a level until all its stars are earned.</summary>
    public void PlayNextFillerLevel()
    {
        var hasMore = m_CurrentFillerLevel >= 0 && m_FillerLevels[m_CurrentFillerLevel] is var (venue, chapter, level)
            && VenueProgressUtils.AreStarsAvailableForLevel(venue, chapter, level);
        var next = m_CurrentFillerLevel + (hasMore ? 0 : 1);
        if (next >= m_FillerLevels.Length)
        {
            DebugUtils.LogCrashBreadcrumb("All levels played");
            return;
        }
        m_CurrentFillerLevel = next;
        PlayLevel(m_FillerLevels[next]);
    }

    public void PlayLevel(LevelPath levelPath)
    {
        var selection = LevelSelectionController.Instance;
        selection.SelectLevelPath(levelPath);
        // The goals are in its currency, on any day.
        selection.SelectLTEventInstance(LTEventManager.Instance.GetActiveOrScheduledEventOfType(
            LTEventType.vve, ServerTimeController.Instance.GetServerDateTime()));
        AudioManager.Instance.PlaySound("event:/sfx/level_select/tap_chapter_play");
        LevelConfigController.Instance.CallVVELevelInit(
            levelPath, selection.SelectedLevelType, null,
            (_, _) =>
            {
                selection.SelectLevelPath(levelPath);
                DeepLinkHelper.TryToPushScene(ScenePaths.kLevelIntro);
            },
            null);
    }

    private static LevelPath Parse(string text) =>
        text.Split('.') is [var venue, var chapter, var level, ..]
        && int.TryParse(venue, out var venueId) && int.TryParse(chapter, out var chapterId) && int.TryParse(level, out var levelId)
            ? new LevelPath(venueId, chapterId, levelId)
            : LevelPath.Undefined;
}
