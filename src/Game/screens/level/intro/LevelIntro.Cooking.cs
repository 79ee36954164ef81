using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Cooking events: a shift uses one of the daily plays, and there is a leaderboard.</remarks>
public sealed partial class LevelIntro
{
    [Authored] internal Label? m_EventTitle;
    [Authored] internal EventLeaderboard? m_Leaderboard;

    private LTEventInstance? m_EventInstance;
    private bool m_OpenedForCookingVenue;

    private OutOfEnergyModal.OutOfEnergyType OutOfEnergyType => m_OpenedForCookingVenue
        ? OutOfEnergyModal.OutOfEnergyType.Cooking
        : OutOfEnergyModal.OutOfEnergyType.Standard;

    private bool HasEnoughPlays => m_EventInstance is not { } instance
        || instance.HasInfinitePlaysPerDay() || instance.GetNumPlaysRemaining() > 0;

    /// <summary>
    /// Whether the next shift in the van is the first one. Its tutorial allows no boosts, and there is no money for upgrades yet.
    /// </summary>
    private bool IsFirstInVan => m_OpenedForCookingVenue && TutorialUtils.IsCookingEventTutorialAhead();

    /// <summary>Shows a message when the stage ends while the window is open.</summary>
    public void CookingLevelStageExpired() => SceneUtils.DisplayGenericLocalizedMessagePopup(
        "CookingLevelIntro:Expired:Title", "CookingLevelIntro:Expired:Body", messagePopupClosedDelegate: OnCloseClicked);

    public void OnStagesClicked()
    {
        if (TakesOrders)
            CookEventStagesModal.Open(m_EventInstance?.GetGroup(), null);
    }

    protected override void Destroyed()
    {
        PlayerDataController.Instance.OnCookingPlaysChanged -= ShowPlaysAgain;
        HudDeferredCurrency.OnDeferredCurrencyChanged -= ShowPlaysAgain;
    }

    private void OpenForCookingVenue()
    {
        m_OpenedForCookingVenue = CookingUtils.IsInCookingLevel();
        if (!m_OpenedForCookingVenue)
            return;
        if (MapCameraManager.InstanceOrNull is { } camera)
            camera.CameraPanZoomToPotentiallyUnloadedTruckPark(null);
        PlayerDataController.Instance.OnCookingPlaysChanged += ShowPlaysAgain;
        HudDeferredCurrency.OnDeferredCurrencyChanged += ShowPlaysAgain;
    }

    /// <summary>Shows the usual view again if the camera has moved to the van.</summary>
    private void LeaveTruckPark()
    {
        var input = MapSceneManager.InstanceOrNull?.mapInput;
        if (m_OpenedForCookingVenue && input != null && input.IsMovedByGame)
            MapCameraManager.Instance.ReturnToFirstView();
    }

    private void ShowCookingEvent(LTEventInstance? instance)
    {
        m_EventInstance = instance;
        SceneNodeView.SetActive(m_EventTitle == null ? null : m_EventTitle.SceneObject, instance?.ltEvent is not null);
        if (!m_OpenedForCookingVenue || instance is null)
            return;
        if (m_EventTitle != null && instance.ltEvent is { } ltEvent)
            m_EventTitle.Text = Strings.GetString(ltEvent.locIdTitle);
        ShowExpiry(instance.endDate);
        if (m_Leaderboard != null)
            m_Leaderboard.Populate(instance, null);
    }

    private void ShowPlays()
    {
        m_EnergyCostToPlay = m_EventInstance is null ? 0 : 1;
        Write($"{Math.Max((m_EventInstance?.GetNumPlaysRemaining() ?? 0) - HudDeferredCurrency.CookingPlays, 0)}", m_PlayPriceLabels);
    }

    private void ShowPlaysAgain()
    {
        if (!Live.Exists(this) || !m_OpenedForCookingVenue)
            return;
        ShowPlays();
        UpdateEnergyBalanceDisplay();
    }

    private void TakePlay()
    {
        if (m_EventInstance?.GetState() is { numPlaysRemaining: > 0 } state)
            state.numPlaysRemaining--;
        ShowPlays();
    }

    private void ReturnPlay()
    {
        if (m_EventInstance?.GetState() is { } state)
            state.numPlaysRemaining++;
        ShowPlays();
    }

    /// <summary>Asks players without a name for one, since the level has a leaderboard.</summary>
    private static void GreetCook()
    {
        NameEntryModal.OpenIfNameIsMissing();
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.CookingLevelIntroLoaded);
    }
}
