using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Levels of an episode.</remarks>
public sealed partial class LevelIntro
{
    private const string InfoModalSeen = "EpisodeLevelInfoModalSeen";

    /// <summary>Images tinted in the episode's colour.</summary>
    [Authored] internal CanvasElement[] m_TintableImages = [];

    /// <summary>Opens an explanation of episode levels.</summary>
    [Authored] internal SceneObject? m_InfoButton;

    /// <summary>Outfits that earn a bonus in a limited-time chapter. They slide out of the window.</summary>
    [Authored] internal SceneObject? m_BonusSkinContainer;

    [Authored] internal NIPBonusSkinEquipper[] m_BonusSkinEquippers = [];
    [Authored] internal Animator? m_BonusSkinAnimator;

    private bool m_OpenedForEpisodeLevel;

    /// <summary>Whether the player has read what the running episode is about.</summary>
    public static bool IsEpisodeExplained
    {
        get => LocalSaveManager.Instance.GetIntValue(ExplanationKey, 0) != 0;
        set => LocalSaveManager.Instance.SetIntValue(ExplanationKey, value ? 1 : 0);
    }

    private static string ExplanationKey => $"{InfoModalSeen}:{EpisodeLevelUtils.GetTagIdForActiveEpisode()}";

    /// <summary>Requests a level from the server and opens the episode version of the intro.</summary>
    public static void Open(LevelPath levelPath)
    {
        if (levelPath == LevelPath.Undefined)
            return;
        Selection.SelectLevelPath(levelPath);
        LevelConfigController.Instance.CallLevelInit(
            levelPath, Selection.SelectedLevelType, null,
            static (_, _) => SceneManager.Instance.PushScene(ScenePaths.kEpisodeLevelIntro), null);
    }

    public void ShowEpisodeLevelInfoModal() => SceneManager.Instance.PushScene(ScenePaths.kEpisodeLevelInfoModal);

    public void EpisodeLevelSessionExpired() => SceneUtils.DisplayGenericLocalizedMessagePopup(
        "EpisodeLevelIntro:Expired:Title", "EpisodeLevelIntro:Expired:Body",
        messagePopupClosedDelegate: OnCloseClicked);

    /// <summary>Opens the explanation at the first intro of each episode, at most once per run of the game.</summary>
    protected override void Started()
    {
        if (m_OpenedForCookingVenue)
            GreetCook();
        if (!m_OpenedForEpisodeLevel || !HasActiveTag() || GameState.Of<Explanation>().WasGiven || IsEpisodeExplained)
            return;
        GameState.Of<Explanation>().WasGiven = true;
        IsEpisodeExplained = true;
        LocalSaveManager.Instance.SetIntValue(InfoModalSeen, 1);
        // The player has not seen this window yet, and does not expect it after closing the explanation.
        SceneManager.Instance.PushScene(ScenePaths.kEpisodeLevelInfoModal, scene =>
        {
            var explanation = SceneUtils.GetComponentInScene<EpisodeLevelInfoModal>(scene);
            if (explanation != null)
                explanation.OnLeft += OnCloseClicked;
        });
    }

    private static bool HasActiveTag() => Selection.SelectedChapter is { } chapter
        && TagUtils.AreAnyTagsActive(chapter.tags, ServerTimeController.Instance.GetServerDateTime());

    private void OpenForEpisode()
    {
        m_OpenedForEpisodeLevel = EpisodeLevelUtils.IsEpisodeLevel(Selection.SelectedLevel);
        if (m_OpenedForEpisodeLevel && MapCameraManager.InstanceOrNull is { } camera
            && Selection.SelectedVenue is { } venue && EpisodeLevelUtils.IsEpisodeOnlyVenue(venue.id))
            camera.CameraPanZoomToPotentiallyUnloadedVenue(venue.id);
    }

    private void ShowBonusSkins()
    {
        var skins = HasActiveTag() ? LevelConfigController.Instance.CurrentInitResponse?.CharacterSkinsToEquip ?? [] : [];
        GameObjectUtils.LazySetActive(m_BonusSkinContainer, skins.Length > 0);
        foreach (var (i, equipper) in m_BonusSkinEquippers.Index())
        {
            equipper.SceneObject.IsActive = i < skins.Length;
            if (i < skins.Length)
                equipper.Populate(skins[i]);
        }
        if (skins.Length > 0 && m_BonusSkinAnimator != null)
            m_BonusSkinAnimator.Play("slide_out_skin_panel");
    }

    private void ShowEpisode()
    {
        ShowBonusSkins();
        GameObjectUtils.LazySetActive(m_InfoButton, m_OpenedForEpisodeLevel && HasActiveTag());
        if (m_OpenedForEpisodeLevel && HasActiveTag()
            && EpisodeLevelUtils.GetTagForActiveEpisode()?.dateRange is { IsEndDefined: true } dates)
            ShowExpiry(dates.endDate);
        var tint = m_OpenedForEpisodeLevel ? EpisodeLevelUtils.GetLevelIntroTint() : "255,255,255";
        if (tint.Split(',') is not [var red, var green, var blue]
            || !byte.TryParse(red, out var r) || !byte.TryParse(green, out var g) || !byte.TryParse(blue, out var b))
            return;
        foreach (var image in m_TintableImages)
            image.Colour = new Colour(r / 255f, g / 255f, b / 255f);
    }

    private sealed class Explanation
    {
        public bool WasGiven;
    }
}
