using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Starting a level: the energy is spent at once, and the venue loads when the server has answered.</remarks>
public partial class EventLevelSelectModal
{
    /// <summary>Assets that must be loaded before the store opens; null for none.</summary>
    [Authored] internal AssetRequirementSet? m_VenueStoreRequirements;

    /// <summary>Response for a level that is already paid for. Kept when the venue fails to load.</summary>
    private LevelStartResponse? m_LevelStartResponse;

    /// <summary>Set when the player pressed play before the level's details arrived.</summary>
    private bool m_PlayButtonRequest;

    /// <summary>Set when the selected level is locked.</summary>
    private bool m_IgnoreLevelInitResponse;

    /// <summary>Details of the selected level.</summary>
    private protected LevelInitResponse? m_CurLevelInitResponse { get; private set; }

    private protected virtual EnergyType EnergyType => EnergyType.NIPEvent;

    private protected virtual Level.LevelType LevelType => Level.LevelType.nip;

    public void OnPlayButtonClicked()
    {
        if (IsScreenFreezing)
            return;
        if (Selection.SelectedLevel is not { } level)
        {
            DebugUtils.LogError("EventLevelSelectModal: null Level found when attempting to play level");
            return;
        }
        if (m_LevelStartResponse?.Request is LevelStartRequest { LevelPath: var paid } && paid == level.Path)
        {
            FreezeScreen();
            TryStartLevel();
            return;
        }
        var (player, cost) = (PlayerDataController.Instance, LevelEnergyUtils.GetEnergyCostForLevel(level));
        if (player.GetEnergyAmount(EnergyType, updatePredictedBalance: true) < cost)
        {
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_1");
            ShowOutOfEnergyModal();
            return;
        }
        FreezeScreen();
        if (LevelConfigController.Instance.IsExecutingInitRequest())
        {
            m_PlayButtonRequest = true;
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/level_intro_screen/play_button");
        AnimateEnergyOnPlay(cost);
        var before = new EnergyBalance();
        before.Assign(player.GetEnergyBalance(EnergyType, updatePredictedBalance: true));
        player.ConsumeEnergy(EnergyType, cost);
        PendingLevelStartEvent.Post(true);
        // A tutorial that takes over starts the level itself.
        TutorialManager.Instance.TriggerVenueLevelTutorial(level.venueId, level.chapterId, level.id, out var takesOver);
        if (!takesOver)
            CallLevelStart(level.Path, before);
    }

    public void OnStoreButtonClicked() => StoreButtonOpenProcess();

    public virtual void OnAddEnergyButtonClicked()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        LTEventUtils.OpenGlobalStoreForEventEnergy();
    }

    private protected virtual void AnimateEnergyOnPlay(int energyCost) { }

    private protected virtual void ShowOutOfEnergyModal() => OutOfEnergyModal.Show(
        OutOfEnergyModal.OutOfEnergyType.NIP, OutOfEnergyModal.EnergyPurchaseContext.OutOfEnergy, m_EventInstance, null);

    private protected virtual void StoreButtonOpenProcess()
    {
        if (IsScreenFreezing
            || m_VenueStoreRequirements != null && !AssetRequirementSet.VerifyLoaded(m_VenueStoreRequirements))
            return;
        FreezeScreen();
        VenueStoreManager.Instance.OpenVenueStoreModal(
            VenueStoreUtils.FromScene.kLevelIntro, newStarEarned: false, _ => UnfreezeIfThere(), UnfreezeIfThere);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
    }

    /// <summary>Loads the venue once everything is ready.</summary>
    private protected virtual void TryStartLevel()
    {
        if (m_LevelStartResponse is not { Request: LevelStartRequest request } answer)
            return;
        m_LevelStartResponse = null;
        LevelIntro.ChangeToSelectedVenue(request.LevelPath.venueId, null, () =>
        {
            CompletedLevelStartEvent.Post(false);
            m_LevelStartResponse = answer;
            UnfreezeIfThere();
        });
    }

    private protected virtual void CallLevelInit(LevelPath levelPath) =>
        LevelConfigController.Instance.CallLevelInit(
            levelPath, LevelType, m_EventInstance, OnLevelInit, OnLevelInitFailed);

    private protected void OnLevelInit(HttpRequest request, HttpResponse answer)
    {
        if (!Live.Exists(this) || m_IgnoreLevelInitResponse)
            return;
        if (((LevelInitRequest)request).LevelPath != m_SelectedLevelPath)
        {
            // The player has selected another level meanwhile, whose details are still missing.
            var wanted = m_SelectedLevelPath;
            (m_CurLevelInitResponse, m_SelectedLevelPath) = (null, LevelPath.Undefined);
            SelectLevel(wanted, snap: false);
            return;
        }
        m_CurLevelInitResponse = (LevelInitResponse)answer;
        UpdateSelected();
        AnimateModalIn();
        if (!m_PlayButtonRequest)
            return;
        m_PlayButtonRequest = false;
        UnfreezeScreen();
        OnPlayButtonClicked();
    }

    /// <summary>Makes the level selectable again.</summary>
    private protected void OnLevelInitFailed(HttpRequest request, long responseCode, string responseText)
    {
        // The response for another level may still be pending. This level is requested again after it.
        if (!Live.Exists(this) || LevelConfigController.Instance.IsExecutingInitRequest())
            return;
        if (m_PlayButtonRequest)
            UnfreezeScreen();
        m_PlayButtonRequest = false;
        SelectLevel(LevelPath.Undefined, snap: false);
    }

    /// <param name="before">Balance to restore when the level cannot be started.</param>
    private void CallLevelStart(LevelPath level, EnergyBalance before)
    {
        m_LevelStartResponse = null;
        EnableSlotChanges(false);
        LevelConfigController.Instance.CallLevelStart(
            level, PlayerDataController.Instance.BoostConsumer.SelectedItems, m_EventInstance,
            (_, answer) =>
            {
                CompletedLevelStartEvent.Post(true);
                m_LevelStartResponse = (LevelStartResponse)answer;
                if (Live.Exists(this))
                    TryStartLevel();
            },
            (_, _, _) =>
            {
                PlayerDataController.Instance.UpdateEnergyBalance(EnergyType, before);
                CompletedLevelStartEvent.Post(false);
                if (!Live.Exists(this))
                    return;
                EnableSlotChanges(true);
                UnfreezeScreen();
            });
    }

    /// <summary>Locks the boosts once a level is paid for.</summary>
    private void EnableSlotChanges(bool enable)
    {
        foreach (var slot in SceneObject.FindAllBelow<BoostPackageSlot>())
        {
            if (enable)
                slot.AddListeners();
            else
                slot.RemoveListeners();
        }
    }

    private void UnfreezeIfThere()
    {
        if (Live.Exists(this))
            UnfreezeScreen();
    }
}
