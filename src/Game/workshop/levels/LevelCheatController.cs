/*
 * Refreshes a developer panel whenever it is enabled, and can restart the level from a cached
 * response. Enabled connects the undeliverable destination system to a shared deactivator, then
 * fills the star dropdown and shows the collected points. RestartWithCachedResponse is independent
 * of that: it reinstates the cached response, selects its level and changes to the venue's scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Developer panel of a running level: restarts it without the server, and shows score and stars. Its other controls
/// have no effect yet.
/// </summary>
public sealed class LevelCheatController : Component
{
    [Authored] internal Button m_CheatWinButton;
    [Authored] internal Dropdown m_CheatWinStarsDropdown;
    [Authored] internal Button m_CheatLoseButton;
    [Authored] internal Button m_CheatLoseAndPTCButton;
    [Authored] internal Button m_RestartLevelButton;
    [Authored] internal Button m_CheatFillFrenzyButton;
    [Authored] internal Button m_CheatToggleFrenzyButton;
    [Authored] internal Button m_CheatToggleShowFrenzyPointsButton;
    [Authored] internal Button m_CheatToggleDebugFastServiceButton;
    [Authored] internal Button m_CheatTogglePauseMenuView;
    [Authored] internal SceneObject? m_LevelPauseScreen;
    [Authored] internal InputField m_ScoreTextField;
    [Authored] internal Toggle m_CanMoveToUndeliverableRoomToggle;

    private WinConditionTracker? m_WinConditionTracker;
    private CheatGameSystemDeactivator? m_CancelUndeliverableDestinationDeactivator;

    /// <summary>Always false, like those below. Would extend the frenzy to several minutes.</summary>
    public static bool m_FrenzyCheatEnabled => false;

    public static bool m_PauseMenuHidden => false;

    public static bool m_FrenzyShowPointsEnabled => false;

    public static bool m_FastServiceDebugEnabled => false;

    /// <summary>Uses the guests of the last response, without a request or energy cost.</summary>
    public void RestartWithCachedResponse()
    {
        var levels = LevelConfigController.Instance;
        // Does nothing unless there is a cached response whose request is an ALevelRequest, since
        // the level path comes from that request.
        if (levels.CachedStartResponse is not { Request: ALevelRequest { LevelPath: var level } } start)
            return;
        // Reinstated before the scene changes, because components of the level, such as
        // CheatsVenueHudCasualModeStatus, read the current response when they start.
        levels.CurrentStartResponse = start;
        LevelSelectionController.Instance.StartLevel(level.venueId, level.chapterId, level.levelId);
        var venue = EntityAssetPoolerUtils.GetSelectedVenue();
        var scenes = SceneManager.Instance;
        // Set before the change begins, because either callback below clears it. Just the first
        // one also marks gameplay as in progress.
        scenes.IsTransitioningToVenue = true;
        scenes.ChangeScene(
            venue,
            scenes.VenueWillWaitForAssetPooling,
            _ => (scenes.IsTransitioningToVenue, scenes.GameplayInProgress) = (false, true),
            _ => scenes.IsTransitioningToVenue = false,
            AssetSetTransition.GetTransition($"{venue.name}_Transition"));
    }

    public void PopulateStarsDropdown()
    {
        if (!CheatsController.Instance.Enabled)
            return;
        // Runs at each enabling, so without clearing, the options would pile up.
        m_CheatWinStarsDropdown.ClearOptions();
        m_WinConditionTracker ??= new WinConditionTracker(Contexts.sharedInstance.game);
        var most = m_WinConditionTracker.GetMaxStarsForWinCondition();
        // A maximum of 3 gives Range(2, 2), hence 1 Star, 2 Stars, 3 Stars; a maximum of 1 gives
        // an empty range. Zero would ask for a count of -1, which Enumerable.Range rejects with an
        // exception.
        if (most >= 1)
            m_CheatWinStarsDropdown.AddOptions(["1 Star", .. Enumerable.Range(2, most - 1).Select(n => $"{n} Stars")]);
    }

    public void RefreshScoreDisplay()
    {
        // Without a level entity or win condition the field keeps its present text.
        if (LevelStatsUtils.LevelStatsEntity is { hasWinCondition: true })
            m_ScoreTextField.Text = $"{WinConditionTracker.GetCollectedPoints()}";
    }

    public void FinishedEnteringScoreText(string text)
    {
        // Text that is not a whole number within the range of int, such as an empty entry, is
        // ignored.
        if (int.TryParse(text, out var score))
            ChangeLevelScore(score);
    }

    public void AddCheatListeners() { }

    public void RemoveCheatListeners() { }

    public void UpdateFrenzyToggleButton() { }

    public void UpdateShowFrenzyPointsButton() { }

    public void UpdateDebugFastServiceButton() { }

    public void OnLevelOutroBootstrapped(GameEvent gameEvent) { }

    public void CheatSetWin(bool winElseLose, int starTarget) { }

    public void ChangeLevelScore(int score) { }

    protected override void Enabled()
    {
        // The lookup is repeated at each enabling until a system is found, and its deactivator is
        // then kept.
        if (m_CancelUndeliverableDestinationDeactivator is null
            && MarrowickEntitasController.GetCancelUndeliverableDestinationSystem() is { } system)
        {
            // Reuses a deactivator already attached to the system, or attaches a new one, so that
            // all who get it from the system share one Deactivated flag.
            m_CancelUndeliverableDestinationDeactivator =
                system.Deactivator ??= new CheatGameSystemDeactivator(system);
        }
        PopulateStarsDropdown();
        RefreshScoreDisplay();
    }
}
