using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Level select screen of an event: a row of levels, and a panel with the selected one and its play button.
/// </summary>
public partial class EventLevelSelectModal : Component
{
    [Authored] internal Animator m_Animator;

    /// <summary>Covers the screen to block input.</summary>
    [Authored] internal SceneObject m_BlockRaycastOnPlay;

    private readonly List<string> m_Banks = [];
    private int m_ScreenFreezing;
    private int m_AwaitedRewards;
    private bool m_Populated;

    /// <summary>Null while no such screen is open.</summary>
    public static EventLevelSelectModal? CurrentInstance => GameState.Of<Seat>().Modal;

    public bool IsScreenFreezing => m_ScreenFreezing > 0 || m_AwaitedRewards > 0;

    private protected static LevelSelectionController Selection => LevelSelectionController.Instance;

    private protected static StringManager Strings => StringManager.Instance;

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    private protected LTEventInstance? m_EventInstance { get; private set; }

    /// <summary>True while the screen closes and ignores input.</summary>
    private protected bool m_DidDismiss { get; private set; }

    public void Populate(int eventId)
    {
        var instance = LTEventUtils.GetEventInstance(eventId);
        if (!LTEventInstance.IsValid(instance))
        {
            DebugUtils.LogError($"No valid event instance for event with id '{eventId}'!");
            return;
        }
        m_EventInstance = instance;
        SelectValidLevelAtStart();
        ShowEvent(instance!.ltEvent!);
        SpawnLevelNodes();
        UpdateSelected();
        ScrollToSelection();
        LoadBanks("SFX_Common_Venue", $"Audio_Venue_{Selection.GetSelectedVenueId(1)}");
        m_Populated = true;
    }

    /// <summary>Called by the back key. Waits for pending requests.</summary>
    public void DismissModal()
    {
        if (Live.Exists(this) && !HttpUtils.Delays(DismissModal))
            OnCloseButton();
    }

    public void OnCloseButton()
    {
        if (m_DidDismiss || SceneManager.Instance.IsTransitioning)
            return;
        m_DidDismiss = true;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        AnimateDismissModal();
    }

    /// <summary>Must be paired with an unfreeze by the same caller.</summary>
    public void FreezeScreen()
    {
        if (++m_ScreenFreezing == 1)
            ShowFreezing();
    }

    public void UnfreezeScreen()
    {
        if (m_ScreenFreezing > 0 && --m_ScreenFreezing == 0)
            ShowFreezing();
    }

    /// <summary>
    /// Takes no input until <see cref="OnRewardsShown"/>, but keeps a click on what can be seen, to follow it afterwards.
    /// </summary>
    private protected void AwaitRewards()
    {
        m_AwaitedRewards++;
        if (GetComponent<UIRaycaster>() is var raycaster && raycaster != null)
            raycaster.PushDisable();
        ShowFreezing();
    }

    private protected void OnRewardsShown()
    {
        m_AwaitedRewards--;
        if (GetComponent<UIRaycaster>() is var raycaster && raycaster != null)
            raycaster.PopDisable();
        ShowFreezing();
    }

    /// <summary>Removes the scene after the closing animation.</summary>
    public void OnOutroComplete() =>
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true, null);

    protected override void Created()
    {
        GameState.Of<Seat>().Modal = this;
        GameObjectUtils.LazySetActive(m_BlockRaycastOnPlay, false);
        RememberPlaces();
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);

    protected override void Started()
    {
        if (m_EventInstance is { } instance)
            LTEventManager.Instance.RefreshAndSetLastViewedPlayerPlaceForEventLeaderboard(
                new LTEventLevelKey(instance.instanceId));
    }

    protected override void Frame()
    {
        if (!m_Populated)
            return;
        // Developers may play events that are over.
        if (!m_DidDismiss && LTEventUtils.IsEventEnded(m_EventInstance, Now) && !Selection.CheatSelected
            && !HttpUtils.AreRequestsActiveOrPending())
            OnCloseButton();
        UpdateLevelNodes();
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);

    protected override void Destroyed()
    {
        if (CurrentInstance == this)
            GameState.Of<Seat>().Modal = null;
        foreach (var bank in m_Banks)
            AudioBankUtils.Instance.UnloadBank(bank);
    }

    private protected virtual void AnimateDismissModal()
    {
        HidePanel();
        // A pending request for the panel would bring it back and keep the screen from closing.
        m_Animator.ResetTrigger("ModalIn");
        m_Animator.ResetTrigger("ModalOut");
        m_Animator.SetTrigger("Outro");
    }

    /// <summary>Applies the event's pictures and name.</summary>
    private protected virtual void ShowEvent(LTEvent ltEvent)
    {
        if (m_PlayButtonEnergyImage != null)
            m_PlayButtonEnergyImage.SetSpriteAsync(ltEvent.GetEnergyIcon());
        foreach (var image in m_StarTargetPPImages.Append(m_ScoreToBeatPPImage))
            image.SetSpriteAsync(ltEvent.GetPPIcon());
        ShowCharacter(ltEvent.id);
        LTEventManager.Instance.RefreshEventLeaderboard(new LTEventLevelKey(m_EventInstance!.instanceId), ShowPlace);
    }

    private void ShowFreezing()
    {
        GameObjectUtils.LazySetActive(m_BlockRaycastOnPlay, m_ScreenFreezing > 0);
        AndroidBackButtonManager.Instance.SetBackButtonActionEnabled(DismissModal, !IsScreenFreezing);
    }

    private void LoadBanks(params ReadOnlySpan<string> banks)
    {
        foreach (var bank in banks)
        {
            if (m_Banks.Contains(bank))
                continue;
            AudioBankUtils.Instance.LoadBank(bank);
            m_Banks.Add(bank);
        }
    }

    private sealed class Seat
    {
        public EventLevelSelectModal? Modal;

        /// <summary>Level that the player should play next, or undefined.</summary>
        public LevelPath Suggested;
    }
}
