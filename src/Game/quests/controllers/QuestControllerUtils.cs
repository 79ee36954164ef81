/*
 * Turns a quest, or the level suggested for it, into a navigation call, and its remaining time
 * into text. GotoSuggestedLevelForQuest sorts by level type first and then by kind of quest; the
 * story path falls back to GotoAnyLevel, which tries events, the episode, VIP levels and star
 * levels in turn. The class holds no state, and the controllers share its methods.
 */
namespace Marrowick.Game;

/// <summary>Navigation and time formatting for quests.</summary>
public static class QuestControllerUtils
{
    public static string GetTimeLimitTimeLeftTextForQuest(Quest quest, DateTime now)
    {
        if (!quest.IsValid)
            return "";
        // The quest's own limit comes first. "is var left" matches any value and only names it, so
        // a limit that has run out falls through to the end of the parent event.
        if (quest.status!.HasTimeLimitEndTime() && quest.status.GetTimeLimitTimeLeft(now) is var left
            && left > TimeSpan.Zero)
            return GetTimeLeftTextForTimeSpan(left);
        // Without an active parent event that ends after now, the text is empty, which callers
        // read as no time limit.
        return QuestUtils.GetParentLTEventInstance(quest) is { } instance && instance.IsActive(now)
            && instance.endDate > now
            ? GetTimeLeftTextForTimeSpan(instance.endDate - now)
            : "";
    }

    /// <summary>Rounds up to whole seconds.</summary>
    public static string GetTimeLeftTextForTimeSpan(TimeSpan span)
    {
        // Milliseconds is only the 0 to 999 part of the span. Adding a second before the units are
        // read lets the rounding carry over: 59.2 seconds becomes 60.2 and shows as 1 minute 0
        // seconds, while exactly 59 seconds stays 59.
        if (span.Milliseconds > 0)
            span += TimeSpan.FromSeconds(1);
        // The two largest units are shown and the rest is cut off: 1 day, 3 hours and 50 minutes
        // gives DDHH with 1 and 3. The order of the arms matters, since a span of days usually has
        // hours and minutes too.
        return span switch
        {
            { Days: > 0 } => Write("DDHH", span.Days, span.Hours),
            { Hours: > 0 } => Write("HHMM", span.Hours, span.Minutes),
            { Minutes: > 0 } => Write("MMSS", span.Minutes, span.Seconds),
            _ => Write("SS", span.Seconds),
        };

        static string Write(string form, params int[] numbers) => StringManager.Instance.GetString(
            $"QuestModal:Slot:TimeLeft_{form}", Array.ConvertAll(numbers, static number => $"{number}"));
    }

    /// <summary>Opens the level that is most worth playing.</summary>
    public static void GotoAnyLevel(bool disallowCookingLevels = false)
    {
        // The first match wins, so the order is the priority. A venue event that cannot be entered
        // yet does not end the search but lets the next kind have its turn.
        if (LTEventUtils.GetFirstUnlockedActiveEventInstWithType(LTEventType.vve) is { } venueEvent
            && LTEventInstanceVVE.CanProceedToVVE())
            DeepLinkHelper.NavigateToLTEventHomeAndRemovePopups(venueEvent, panCamera: true, comingFromMap: true);
        else if (LTEventUtils.GetFirstUnlockedActiveEventInstWithType(LTEventType.nip) is { } mapEvent)
            DeepLinkHelper.NavigateToLTEventHomeAndRemovePopups(mapEvent, panCamera: true);
        else if (EpisodeLevelUtils.GetTagIdForActiveEpisode() != "")
            DeepLinkHelper.NavigateToEpisodeLevelIntroAndRemovePopups(LevelPath.Undefined);
        else if (!disallowCookingLevels
            && LTEventUtils.GetFirstActiveEventInstWithType(LTEventType.cooking) is { } cooking)
            DeepLinkHelper.NavigateToEventLevelSelectAndRemovePopups(cooking);
        else if (VenueProgressUtils.EndOfContentUnlocked())
            GotoVIPLevels();
        else
            GotoBestLevelToEarnStarsIn();
    }

    public static void GotoAnyNonCookingLevel() => GotoAnyLevel(disallowCookingLevels: true);

    public static void GotoBestLevelToEarnStarsIn()
    {
        // When no level has stars left to earn, nothing happens and the player stays on the
        // current screen.
        if (VenueProgressUtils.FindLevelToEarnStars() is { } level)
            DeepLinkHelper.NavigateFromMapToVenue(level.Selection);
    }

    public static void GotoVIPLevels() => DeepLinkHelper.NavigateToVIPLevelIntroAndRemovePopups();

    public static void GotoEpisodeLevel(LevelPath level) =>
        DeepLinkHelper.NavigateToEpisodeLevelIntroAndRemovePopups(level);

    /// <param name="level">Undefined for any level.</param>
    public static void GotoSuggestedLevelForQuest(Quest quest, LevelPath level)
    {
        if (!quest.IsValid)
            return;
        // Null means either that no level was given or that it has no config; the check before the
        // error below tells the two apart.
        var type = level.IsDefined ? FindLevel(level)?.type : null;
        if (type == Level.LevelType.episode)
        {
            GotoEpisodeLevel(level);
            return;
        }
        if (type == Level.LevelType.vip)
        {
            GotoVIPLevels();
            return;
        }
        // Only logged. The calls below still receive the path and choose a destination themselves.
        if (level.IsDefined && type is null)
            DebugUtils.LogError(
                $"Can't navigate to level '{level.venueId}.{level.chapterId}.{level.levelId}' for quest with id "
                + $"'{quest.id}' - not a valid level, no config for this level path!Will try to navigate to another "
                + "level instead.",
                maxRepetitions: 1);
        if (quest.IsLTEventQuest)
            GotoSuggestedLevelForLTEventQuest(quest, level);
        else
            GotoSuggestedLevelForStoryQuest(quest, level);
    }

    public static void GotoSuggestedLevelForLTEventQuest(Quest quest, LevelPath level)
    {
        if (QuestUtils.GetParentLTEventInstance(quest) is not { } instance)
            return;
        // The level is handed on if it lies in the event's chapter, or whatever its chapter for a
        // vve event. Otherwise the event opens without a chosen level.
        var isOfEvent = level.IsDefined
            && (instance.chapterPath == level.chapterPath
                || LTEventUtils.IsEventInstanceOfType(LTEventType.vve, instance));
        DeepLinkHelper.NavigateToEventLevelSelectAndRemovePopups(instance, isOfEvent ? level : LevelPath.Undefined);
    }

    public static void GotoSuggestedLevelForStoryQuest(Quest quest, LevelPath level)
    {
        // The chapter can be a known story chapter although the level has no config, hence the
        // fallback to unknown. A level outside the story opens through the event now running in
        // its chapter; with neither, any level will do.
        if (level.IsDefined && IsStoryChapter(level.chapterPath))
            DeepLinkHelper.NavigateFromMapToVenue(
                new LevelSelection(level, FindLevel(level)?.type ?? Level.LevelType.unknown));
        else if (level.IsDefined && LTEventUtils.GetFirstActiveEventInstanceForChapter(level.chapterPath) is { } running)
            DeepLinkHelper.NavigateToEventLevelSelectAndRemovePopups(running, level);
        else
            GotoAnyLevel();
    }

    public static bool IsStoryChapter(ChapterPath path) =>
        StaticConfigController.Instance.GetChapterByIds(path.venueId, path.chapterId) is { type: ChapterType.Story };

    /// <summary>
    /// The store opens only from the callback, once the map has been reached; if navigation fails,
    /// nothing opens.
    /// </summary>
    public static void GotoGlobalStore() => DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
    {
        if (isOnMap)
            GlobalStoreManager.Instance.OpenGlobalStore("");
    });

    public static void EarnEpisodeCurrency()
    {
        SceneManager.Instance.TryPushScene(ScenePaths.kEpisodeCurrencyInfoModal);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
    }

    public static void LogAnalyticsEventOnEarnStarsButton(LevelPath level) =>
        VeskaAnalyticsManager.Instance.LogPassthroughEvent(
            "PROG", "EARN_STARS_BUTTON", "",
            VeskaAnalyticsManager.FormatShiftToPlayField(level.venueId, level.chapterId, level.levelId));

    /// <summary>
    /// Never negative: with a goal of 50, a balance of 30 gives 20 and a balance of 70 gives 0.
    /// </summary>
    internal static ItemQuantity GetWhatIsMissing(CurrencyAmount goal) => new(
        AwardableItemType.Currency, goal.CurrencyId,
        Math.Max(goal.amount - PlayerDataController.Instance.GetCurrencyBalance(goal.CurrencyId), 0));

    private static Level? FindLevel(LevelPath level) =>
        StaticConfigController.Instance.GetLevelById(level);
}
