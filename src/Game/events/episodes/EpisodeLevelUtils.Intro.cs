namespace Marrowick.Game;

/// <remarks>Opens the intro of levels of the running episode.</remarks>
public static partial class EpisodeLevelUtils
{
    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    /// <param name="forSpecificLevel">
    /// Undefined for the next level with an unreached goal. When all are reached, the chapter menu opens instead.
    /// </param>
    /// <param name="onComplete">Called with whether the intro is open.</param>
    public static void OpenLevelIntro(Action<bool>? onComplete, LevelPath forSpecificLevel = default)
    {
        var (level, finish) = (forSpecificLevel, InvokeUtils.Once(onComplete));
        if (GetTagIdForActiveEpisode() == "")
        {
            finish(false);
            return;
        }
        if (level == LevelPath.Undefined && !FindLevelToPlay(out level))
        {
            OpenChapterMenu(level);
            finish(false);
            return;
        }
        Selection.SelectLevelPath(level);
        if (Selection.SelectedLevel is null)
        {
            ReportNoLevel();
            finish(false);
            return;
        }
        Ask(finish);
    }

    /// <summary>Searches the newest chapter that has unreached goals.</summary>
    /// <param name="level">First level of all when every goal is reached.</param>
    private static bool FindLevelToPlay(out LevelPath level)
    {
        var chapters = GetActiveEpisodeChapters()!.OrderByDescending(static chapter => chapter.id).ToArray();
        foreach (var chapter in chapters)
        {
            if (VenueProgressUtils.FindLevelToEarnStarsForChapter(chapter.venueId, chapter.id, null) is { } found)
            {
                level = found.Path;
                return true;
            }
        }
        level = new LevelPath(chapters[0].venueId, chapters[^1].id, 1);
        return VenueProgressUtils.GetHighestUnlockedChapterIdInVenue(level.venueId) == -1
            || !VenueProgressUtils.HasLevelProgressForLevel(level.venueId, level.chapterId, level.levelId);
    }

    /// <summary>Opens the menu of the episode chapters, or that of the story for venues that have one.</summary>
    private static void OpenChapterMenu(LevelPath level)
    {
        LevelSelectionController.GetHighestUnlockedStoryLevelInVenue(level.venueId, out var chapterId, out var levelId);
        Selection.SelectLevelPath(chapterId > 0 ? new LevelPath(level.venueId, chapterId, levelId) : level);
        SceneManager.Instance.PushScene(ScenePaths.kChapterMenu);
    }

    private static void ReportNoLevel()
    {
        DebugUtils.LogError(
            $"No level was selected when trying to open an episode level. {Selection}", maxRepetitions: 1);
        SceneUtils.DisplayGenericLocalizedMessagePopup(
            "EpisodeLevels:NotSelected:Title", "EpisodeLevels:NotSelected:Message");
    }

    private static void Ask(Action<bool> finish) => LevelConfigController.Instance.CallLevelInit(
        Selection.SelectedLevel!.Path, Level.LevelType.episode, null,
        (_, _) =>
        {
            // The player may have gone elsewhere meanwhile.
            if (Selection.SelectedLevel is not { } level)
            {
                finish(false);
                return;
            }
            var rewards = WinConditionUtils.GetWinConditionsForLevel(level).Select(static goal => goal.rewardId);
            RewardManager.Instance.LoadUncachedRewards(rewards, areLoaded =>
            {
                if (areLoaded)
                    SceneManager.Instance.PushScene(ScenePaths.kEpisodeLevelIntro, _ => Finish(), _ => finish(false));
                else
                    finish(false);
            });

            void Finish()
            {
                DashboardManager.Instance.DropSecretMenuPreview();
                finish(true);
            }
        },
        (_, _, _) => finish(false));
}
