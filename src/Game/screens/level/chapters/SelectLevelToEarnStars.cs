using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The play button of the town. It names the level in which the player should earn stars next and leads there; when all
/// are earned it says so, and lets him choose.
/// </summary>
public sealed class SelectLevelToEarnStars : Component
{
    private const string kAllStarsEarnedKey = "Map:SelectLevelToEarnStars:AllStarsEarned";

    /// <summary>Taps count once these are there.</summary>
    [Authored] internal AssetRequirementSet[] m_RequiredBundles = [];

    [Authored] internal Label? m_VenueName;
    [Authored] internal Label? m_LevelName;
    [Authored] internal Label? m_AllStarsEarnedText;

    private LevelInfo? m_LevelInfo;
    private bool m_LevelAvaiableInChapter;
    private bool m_IsNavigating;

    public void UpdateView()
    {
        var (config, strings) = (StaticConfigController.Instance, StringManager.Instance);
        m_LevelInfo = config.IsConfigLoaded ? VenueProgressUtils.FindLevelToEarnStars() : null;
        var level = config.GetLevelById(m_LevelInfo);
        m_LevelAvaiableInChapter =
            level is not null && VenueProgressUtils.AreStarsAvailableForChapter(level.venueId, level.chapterId);
        Show(m_VenueName, level?.venue is { } venue ? strings.GetString(venue.locIdName) : null);
        Show(m_LevelName, m_LevelAvaiableInChapter ? level!.GetLevelNameLocalized() : null);
        Show(m_AllStarsEarnedText, m_LevelAvaiableInChapter ? null : strings.GetStringOrEmpty(kAllStarsEarnedKey));
    }

    /// <summary>For the button.</summary>
    public void SelectLevelOrOpenQuests()
    {
        if (m_IsNavigating || MapSceneManager.Instance.GetIsMapInputDisabled()
            || MapCameraManager.Instance.IsCameraMovementOperationInProgress()
            || !AssetRequirementSet.AllLoaded(m_RequiredBundles, emptyDefault: true))
            return;
        var path = m_LevelInfo?.Path ?? LevelPath.s_MaxAlwaysUnlockedPath;
        m_IsNavigating = true;
        AudioManager.Instance.PlaySound("event:/sfx/landing_screen/play_button");
        var shift = VeskaAnalyticsManager.FormatShiftToPlayField(path.venueId, path.chapterId, path.levelId);
        VeskaAnalyticsManager.Instance.LogPassthroughEvent(
            "PROG", "PLAY_BUTTON", m_LevelAvaiableInChapter ? shift : "");
        DeepLinkHelper.NavigateFromMapToVenue(
            new LevelSelection(m_LevelAvaiableInChapter ? path : path with { levelId = 0 }, Level.LevelType.unknown),
            _ => m_IsNavigating = false);
    }

    protected override void Enabled()
    {
        StaticConfigController.Instance.OnLoaded += UpdateView;
        PlayerDataController.Instance.OnUpdated += UpdateView;
        UpdateView();
    }

    protected override void Disabled()
    {
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= UpdateView;
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= UpdateView;
    }

    /// <param name="text">Null hides it.</param>
    private static void Show(Label? label, string? text)
    {
        SceneNodeView.SetActive(label, text is not null);
        if (label != null)
            label.Text = text ?? "";
    }
}
