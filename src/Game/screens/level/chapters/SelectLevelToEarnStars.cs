using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Play button of the town. It shows and opens the next level in which the player can earn stars. When all stars are
/// earned, it leads to the quests.
/// </summary>
public sealed class SelectLevelToEarnStars : Component
{
    private const string kAllStarsEarnedKey = "Map:SelectLevelToEarnStars:AllStarsEarned";
    private const string kVIPHeaderKey = "Map:SelectLevelToEarnStars:VIPHeader";
    private const string kVIPProgressKey = "Map:SelectLevelToEarnStars:VIPProgress";
    private const string kVIPDoneKey = "Map:SelectLevelToEarnStars:VIPDone";
    private const string kPlayKey = "Map:Play";
    private const string kPlayAgainKey = "Map:PlayAgain";

    [Authored] internal ButtonAdv m_SelectLevelButton;

    /// <summary>Asset sets that must be loaded before taps are accepted.</summary>
    [Authored] internal AssetRequirementSet[] m_RequiredBundles = [];

    [Authored] internal Label? m_VenueName;
    [Authored] internal Label? m_NeighborhoodName;
    [Authored] internal Label m_LevelName;
    [Authored] internal Label m_AllStarsEarnedText;

    /// <summary>Text on the button.</summary>
    [Authored] internal Label m_PlayText;

    private LevelInfo? m_LevelInfo;
    private bool m_LevelAvaiableInChapter;

    private static StringManager Strings => StringManager.Instance;

    /// <summary>After the story, VIP levels are only reached by their own button.</summary>
    private static bool IsAfterStory => InfiniteQuickPlayCache.Instance.IsUnlockedAndPopulated();

    public static bool IsVIPLevel() => VIPManager.Instance.IsUnlockedAndPopulated() && !IsAfterStory;

    public static bool AreStarsAvailableForChapter(LevelInfo? info, bool isVipLevel) =>
        info is not null && !isVipLevel && VenueProgressUtils.AreStarsAvailableForChapter(info.venueId, info.chapterId);

    /// <summary>Returns whether the venue has another story chapter after this one.</summary>
    public static bool IsAnyChapterAhead(LevelInfo? info, Venue? venue, bool isVipLevel)
    {
        if (info is null || venue is null || isVipLevel)
            return false;
        var chapters = new List<Chapter>();
        LevelSelectionController.AddSortedStoryChapters(venue.chapters, chapters);
        var index = chapters.FindIndex(chapter => chapter.id == info.chapterId);
        return index >= 0 && index < chapters.Count - 1;
    }

    public void UpdateView()
    {
        var config = StaticConfigController.Instance;
        m_LevelInfo = !config.IsConfigLoaded ? null
            : IsVIPLevel() ? new LevelInfo(VIPUtils.GetCurrentLevel())
            : VenueProgressUtils.FindLevelToEarnStars();
        UpdateText(m_LevelInfo, config);
    }

    public void UpdateText(LevelInfo? info, StaticConfigController config)
    {
        var (level, isVip) = (config.GetLevelById(info), IsVIPLevel());
        var venue = info is null ? null : config.GetVenueById(info.venueId);
        foreach (var label in (ReadOnlySpan<Label?>)[m_VenueName, m_NeighborhoodName, m_LevelName, m_AllStarsEarnedText])
            SceneNodeView.SetActive(label, false);
        // A level with a star left is a step back in the story, unless the button says so.
        var isReplay = !isVip && level is not null && VenueProgressUtils.GetStars(level).met > 0;
        Show(m_PlayText, Strings.GetString(isReplay ? kPlayAgainKey : kPlayKey));
        if (venue is not null)
            Show(m_VenueName, Strings.GetString(isVip ? kVIPHeaderKey : venue.locIdName));

        // A missing level counts as all stars earned.
        m_LevelAvaiableInChapter = isVip || level is not null
            && (AreStarsAvailableForChapter(info, isVip) || !IsAnyChapterAhead(info, venue, isVip));
        if (!m_LevelAvaiableInChapter)
        {
            Show(m_AllStarsEarnedText, Strings.GetString(kAllStarsEarnedKey));
            return;
        }
        SetNeighborhoodName(info, venue, isVip, config);
        Show(m_LevelName, isVip ? GetVIPProgress()
            : venue is { isRestaurantRow: true } ? Strings.GetString(venue.locIdName)
            : level!.GetLevelNameLocalized());
    }

    /// <summary>Handles taps on the button.</summary>
    public void SelectLevelOrOpenQuests()
    {
        if (!AssetRequirementSet.AllLoaded(m_RequiredBundles, emptyDefault: true)
            || !MapHUD.InstanceExists || !MapHUD.Instance!.IsFree(null, SelectLevelOrOpenQuests))
            return;
        var playField = "";
        if (VIPManager.Instance.VIPLevelsUnlocked && !IsAfterStory)
        {
            OpenVIPLevels();
        }
        else if (m_LevelAvaiableInChapter && m_LevelInfo is { } level)
        {
            playField =
                VeskaAnalyticsManager.FormatShiftToPlayField(level.venueId, level.chapterId, level.levelId);
            SelectLevel(level.Selection);
            AudioManager.Instance.PlaySound("event:/sfx/landing_screen/play_button");
        }
        else
        {
            MapHUD.Instance!.OnQuestsButtonClicked();
        }
        VeskaAnalyticsManager.Instance.LogPassthroughEvent("PROG", "PLAY_BUTTON", playField);
    }

    protected override void Enabled()
    {
        AddListeners();
        UpdateView();
    }

    protected override void Disabled() => RemoveListeners();

    private static string GetVIPProgress()
    {
        var (current, total) = (VIPUtils.GetCurrentLevelId(), VIPManager.Instance.CurrentSession?.levels.Length ?? 0);
        return current == total ? Strings.GetString(kVIPDoneKey)
            : Strings.GetString(kVIPProgressKey, current, total);
    }

    private static void Show(Label? label, string text)
    {
        SceneNodeView.SetActive(label, true);
        if (label != null)
            label.Text = text;
    }

    private void SetNeighborhoodName(LevelInfo? info, Venue? venue, bool isVip, StaticConfigController config)
    {
        SceneNodeView.SetActive(m_NeighborhoodName, true);
        if (m_NeighborhoodName == null)
            return;
        if (isVip)
        {
            m_NeighborhoodName.Text = venue is null ? "INVALID_VENUE" : Strings.GetString(venue.locIdName);
        }
        else if (config.GetNeighborhoodById(venue?.neighborhoodId ?? -1) is { } neighborhood)
        {
            m_NeighborhoodName.Text = Strings.GetString(neighborhood.locIdName);
        }
        else
        {
            DebugUtils.LogError(
                $"Expected neighborhood ID={venue?.neighborhoodId} level info={info} level {config.GetLevelById(info)} "
                + $"in neighborhoods {DataUtils.ToString(config.Config?.neighborhoods)}", maxRepetitions: 1);
        }
    }

    private void OpenVIPLevels()
    {
        RemoveListeners();
        AudioManager.Instance.PlaySound("event:/sfx/level_intro_screen/play_button");
        const MapQueuePauseSource Source = MapQueuePauseSource.SelectLevelToEarnStarsOpenVIPLevelIntro;
        var queue = MapContentQueue.Instance;
        if (queue != null)
            queue.Pause(Source);
        VIPLevelIntro.Open(_ =>
        {
            if (queue != null)
                queue.Unpause(Source);
            ListenAgain();
        });
    }

    private void SelectLevel(LevelSelection level)
    {
        RemoveListeners();
        DeepLinkHelper.NavigateFromMapToVenueGeneric(level, _ => ListenAgain());
    }

    /// <summary>Updates the button after navigation, during which the town may have been unloaded.</summary>
    private void ListenAgain()
    {
        if (this == null || !IsOn)
            return;
        AddListeners();
        UpdateView();
    }

    private void AddListeners()
    {
        RemoveListeners();
        m_SelectLevelButton.onTapped.Add(SelectLevelOrOpenQuests);
        StaticConfigController.Instance.OnLoaded += UpdateView;
        PlayerDataController.Instance.OnUpdated += UpdateView;
        VIPManager.Instance.OnSessionRefreshed += UpdateView;
        QuestManager.Instance.OnChapterProgressUpdated += UpdateViewOfChapter;
    }

    private void RemoveListeners()
    {
        m_SelectLevelButton.onTapped.Remove(SelectLevelOrOpenQuests);
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= UpdateView;
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= UpdateView;
        if (VIPManager.InstanceOrNull is { } vip)
            vip.OnSessionRefreshed -= UpdateView;
        if (QuestManager.InstanceOrNull is { } quests)
            quests.OnChapterProgressUpdated -= UpdateViewOfChapter;
    }

    private void UpdateViewOfChapter(ChapterPath chapter, int completed, int total) => UpdateView();
}
