/*
 * Runs the store screen of the selected venue: it opens the upgrade modal and the loyalty card,
 * celebrates a guest's level-up and closes the scene. The loyalty card and the celebration are
 * driven by game events, whose observers live from Created to Destroyed. A level-up hides the
 * card, shows the flourish and may then reopen the card for the remembered cell. Every way out
 * goes through Close, and OnClosed finishes the work once the scene has been popped.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Restaurant store: title, close button and the cards that open above it.</summary>
public sealed partial class VenueStoreView : AStoreView
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal Label titleTMP;
    [Authored] internal SceneObject m_EventInfoButton;
    [Authored] internal VenueStoreSupplyStationUpgradeModal m_SupplyStationUpgradeModal;
    [Authored] internal SceneObject m_CharacterLoyaltyCard;
    [Authored] internal SceneObject m_LevelUpFlourishObject;

    /// <summary>Provides the values for the celebration after the purchase.</summary>
    [Authored] internal NewCharacterLibraryCharacterView m_LoyaltyCardCharacterView;

    /// <summary>
    /// Captured in Started, so that HasEventEnded keeps judging the event the store was opened
    /// with, even if the selection changes later.
    /// </summary>
    private LTEventInstance? m_ActiveLTEventInst;
    private bool m_IsEventChapter;
    /// <summary>
    /// Set only when PopScene accepts the request. From then on further closing attempts are
    /// ignored and the loyalty card is not reopened.
    /// </summary>
    private bool m_DidClose;

    /// <summary>Cell of the card that was opened last.</summary>
    private AVenueStoreUpgradeCell? m_LastCell;

    /// <summary>Guest whose new level is being celebrated.</summary>
    private Character? m_LeveledUp;

    /// <summary>See <see cref="ShowWayOn"/>.</summary>
    private Action? m_Leave;

    /// <summary>Raised when the store's scene is gone.</summary>
    [PerGame]
    public static partial event Action OnClosePressedEvent;

    /// <summary>Callback for this instance, called before the event.</summary>
    public Action? OnClosePressedFunction { get; set; }

    /// <summary>Trigger of tutorials in the store of the selected venue.</summary>
    internal static TutorialTrigger TutorialTrigger =>
        new(TutorialTriggerType.EnterStore, $"venue,{Selection.GetSelectedVenueId()}");

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    /// <summary>
    /// With an event instance, server time decides. Without one, an event chapter counts as ended,
    /// while an ordinary chapter never does. Before Started has run both fields hold their
    /// defaults, so the result is false.
    /// </summary>
    private bool HasEventEnded => m_ActiveLTEventInst is { } instance
        ? !instance.IsActive(ServerTimeController.Instance.GetServerDateTime())
        : m_IsEventChapter;

    /// <summary>
    /// The modal is filled before it is shown, and the posted event tells observers that a store
    /// modal is open. HideSupplyStationUpgradeModal posts the matching false.
    /// </summary>
    public void DisplaySupplyStationUpgradeModal(
        Station station, StationLevel? previousStationLevel, StationLevel? currentStationLevel,
        StationLevel? nextStationLevel, Action performUpgrade, Action<bool>? onModalClosed)
    {
        m_SupplyStationUpgradeModal.Populate(
            station, previousStationLevel, currentStationLevel, nextStationLevel, performUpgrade, onModalClosed);
        m_SupplyStationUpgradeModal.ShowModal();
        StoreModalShownEvent.Post(true);
    }

    public void DisplaySupplyStationUpgradeModal(
        Supply supply, SupplyLevel? currentSupplyLevel, SupplyLevel? nextSupplyLevel, Action performUpgrade,
        Action<bool>? onModalClosed)
    {
        m_SupplyStationUpgradeModal.Populate(
            supply, currentSupplyLevel, nextSupplyLevel, performUpgrade, onModalClosed);
        m_SupplyStationUpgradeModal.ShowModal();
        StoreModalShownEvent.Post(true);
    }

    public void HideSupplyStationUpgradeModal()
    {
        m_SupplyStationUpgradeModal.HideModal();
        StoreModalShownEvent.Post(false);
    }

    /// <summary>The card performs the purchase and notifies the cell.</summary>
    /// <param name="showsGuest">Whether it is about the guest's next level instead of the next stamp.</param>
    public void DisplayCharacterLoyaltyCard(
        Character character, AVenueStoreUpgradeCell sourceCell, bool showsGuest = false)
    {
        // Without player data for the guest or a selected venue, nothing is posted and the card
        // stays as it is.
        if (CharacterDataUtils.GetCharacterData(character.id) is not { } data || Selection.SelectedVenue is not { } venue)
            return;
        // OnLoyaltyCardEnabled answers this event by activating and filling the card and
        // remembering the cell. The search below does not ask for inactive objects, so it relies
        // on that having happened already.
        CharacterLibraryLoyaltyCardEnabledEvent.Post(true, character, data, venue, sourceCell);
        var card = m_CharacterLoyaltyCard.FindBelow<NewCharacterLibraryLoyaltyCard>();
        if (!showsGuest || card == null)
            return;
        // Must follow the event, because the observer populates the card for the stamp view first.
        card.ShowGuestOnly(data);
        // Forgetting the cell keeps OnLevelUpEnded from reopening the card. It is kept only when
        // the next stamp was waiting for this guest level, so that the player returns to the stamp
        // afterwards.
        if (!VenueStoreOrder.DoesStampNeedGuestLevel(venue, character))
            m_LastCell = null;
    }

    /// <summary>Deselects the current cell.</summary>
    public void OnFullScreenButtonPressed() => VenueStoreUpgradeSelectedEvent.Post(null);

    public void OnEventInfoClicked()
    {
        // Any missing link, be it the instance, its event or the modal, ends in the logged error.
        // Created hides the button under the same condition, but reads the selection directly
        // because the field is not filled until Started.
        if (m_ActiveLTEventInst?.ltEvent?.GetPPInfoModal() is not { } modal)
        {
            DebugUtils.LogError(
                "Open NIP PP Info modal: no current event, or no pp info modal defined for this event!");
            return;
        }
        SceneManager.Instance.PushScene(modal.Path);
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke");
    }

    /// <summary>Adds a button that closes the store and says where that leads.</summary>
    /// <param name="name">Writes its text.</param>
    /// <param name="leave">Called when the player closes the store with the cross instead.</param>
    internal void ShowWayOn(Action<Label> name, Action leave)
    {
        // Stored even if no close button is found, so closing with the cross still calls it.
        m_Leave = leave;
        var button = m_CurrencyHud.FindItemView<TopHud_CloseButton>();
        if (button != null)
            button.ShowWayOn(m_CurrencyHud, name);
    }

    /// <summary>Returns whether that button is at this place, with nothing in front of it.</summary>
    internal bool IsWayOnAt(Vector2 place)
    {
        var button = m_CurrencyHud.FindItemView<TopHud_CloseButton>();
        return button != null && button.m_WayOn != null
            && Runtime.Pointers.FindAt(place)?.Target.FindAbove<ButtonAdv>() == button.m_WayOn;
    }

    /// <summary>
    /// Also used by the Android back button and by Frame when the event ends, so these call the
    /// leave action just as the cross does.
    /// </summary>
    public void OnClosePressed() => Close(m_Leave);

    /// <summary>
    /// Passes no leave action, since that one is meant for players who do not take this button.
    /// </summary>
    public void OnWayOnPressed() => Close(null);

    private void Close(Action? leave)
    {
        if (m_DidClose || SceneManager.Instance.IsTransitioning)
            return;
        // The result says whether the pop was accepted. If not, the flag stays false and a later
        // attempt can succeed. The leave action runs before OnClosed, hence before the venue is
        // deselected and the close listeners are told.
        m_DidClose = SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: false, _ =>
        {
            leave?.Invoke();
            OnClosed();
        });
        if (!m_DidClose)
            return;
        // Reached only after an accepted pop, so a refused attempt neither marks offers as seen
        // nor plays the sound.
        VenueStoreManager.Instance.MarkOffersAsSeen();
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
    }

    protected override void Created()
    {
        base.Created();
        SceneNodeView.SetActive(m_SupplyStationUpgradeModal, false);
        SceneNodeView.SetActive(m_CharacterLoyaltyCard, false);
        SceneNodeView.SetActive(m_LevelUpFlourishObject, false);
        SceneNodeView.SetActive(
            m_EventInfoButton, Selection.SelectedLTEventInstance?.ltEvent?.GetPPInfoModal() is not null);
        // These four observers are removed one by one in Destroyed; an observer added here needs
        // its counterpart there.
        GameEventManager.AddObserver<CharacterLibraryLoyaltyCardEnabledEvent>(OnLoyaltyCardEnabled);
        GameEventManager.AddObserver<CharacterLibraryDisplayLevelUpFlourishEvent>(OnDisplayFlourish);
        GameEventManager.AddObserver<CharacterLibraryDismissLevelUpFlourishEvent>(OnDismissFlourish);
        GameEventManager.AddObserver<CharacterLibraryCelebrateEvent>(OnLevelUpEnded);
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnClosePressed, false);

    protected override void Started()
    {
        titleTMP.Localize("VenueStore:Title", [Selection.GetSelectedVenueName()]);
        AudioManager.Instance.PlaySound("event:/sfx/store/venue_store_popup");
        // The trigger comes before the action because PerformTutorialAction keeps an unawaited
        // action only while a tutorial is running or pending. In the reverse order, a tutorial
        // started here could miss that the store has loaded.
        TutorialManager.Instance.Trigger(TutorialTrigger);
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.VenueStoreLoaded);
        m_ActiveLTEventInst = Selection.SelectedLTEventInstance;
        m_IsEventChapter = Selection.SelectedChapter is { } chapter
            && LTEventUtils.GetFirstEventInstanceForChapter(chapter.Path) is not null;
    }

    protected override void Frame()
    {
        // Checked each frame rather than once, because Close does nothing during a scene
        // transition. The attempt repeats until m_DidClose is set.
        if (!m_DidClose && HasEventEnded)
            OnClosePressed();
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnClosePressed);

    protected override void Destroyed()
    {
        base.Destroyed();
        GameEventManager.RemoveObserver<CharacterLibraryLoyaltyCardEnabledEvent>(OnLoyaltyCardEnabled);
        GameEventManager.RemoveObserver<CharacterLibraryDisplayLevelUpFlourishEvent>(OnDisplayFlourish);
        GameEventManager.RemoveObserver<CharacterLibraryDismissLevelUpFlourishEvent>(OnDismissFlourish);
        GameEventManager.RemoveObserver<CharacterLibraryCelebrateEvent>(OnLevelUpEnded);
    }

    private void OnClosed()
    {
        // The venue is deselected and the map music resumed only when the store closes onto the
        // map. Over another scene the selection is left alone.
        if (SceneManager.Instance.IsTopLoadedScene(ScenePaths.kMap))
        {
            Selection.DeselectVenue();
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
        }
        InvokeUtils.ProtectedInvoke(OnClosePressedFunction);
        InvokeUtils.ProtectedInvoke(OnClosePressedEventListeners);
        VenueStoreRecommendationsStateTracker.Instance.ClearLastLevelPlayedStats();
    }

    private void OnLoyaltyCardEnabled(GameEvent e)
    {
        var change = (CharacterLibraryLoyaltyCardEnabledEvent)e;
        SceneNodeView.SetActive(m_CharacterLoyaltyCard, change.Enabled);
        // Includes inactive objects, so the card is found when the line above has just hidden it.
        var card = m_CharacterLoyaltyCard.FindBelow<NewCharacterLibraryLoyaltyCard>(withInactive: true);
        if (card == null)
            return;
        // Closing posts null for the guest, data, venue and cell, so these may be read only when
        // the card is being enabled. m_LastCell is deliberately not cleared on closing:
        // OnLevelUpEnded needs it after the flourish.
        if (change.Enabled)
        {
            m_LastCell = change.SourceCell;
            card.Populate(
                NewCharacterLibraryLoyaltyCard.LoyaltyCardContext.kVenueStore, change.Config, change.Data,
                change.Venue, change.SourceCell);
        }
        StoreModalShownEvent.Post(change.Enabled);
    }

    private void OnDisplayFlourish(GameEvent e)
    {
        var news = (CharacterLibraryDisplayLevelUpFlourishEvent)e;
        // Hides the card before the flourish appears. This also posts that the store modal has
        // closed, while the remembered cell survives.
        CharacterLibraryLoyaltyCardEnabledEvent.Post(false, null, null, null, null);
        m_LeveledUp = news.characterConfig;
        SceneNodeView.SetActive(m_LevelUpFlourishObject, true);
        var flourish = m_LevelUpFlourishObject.FindBelow<NewCharacterLibraryLevelUpFlourish>(withInactive: true);
        if (flourish == null)
            return;
        var figure = m_LoyaltyCardCharacterView.GetCharacterGraphicAfterLevelUp(news);
        flourish.Populate(news.characterConfig, news.characterData, news.rewards, news.rewardForClient, figure);
    }

    /// <summary>
    /// Only hides the flourish. Returning to the card waits for CharacterLibraryCelebrateEvent.
    /// </summary>
    private void OnDismissFlourish(GameEvent e) => SceneNodeView.SetActive(m_LevelUpFlourishObject, false);

    /// <summary>Returns to the card that needed the level.</summary>
    private void OnLevelUpEnded(GameEvent e)
    {
        // The guest is copied and then cleared, so a second event without a new level-up reopens
        // nothing. A null cell means there is no card to return to.
        var (guest, cell) = (m_LeveledUp, m_LastCell);
        m_LeveledUp = null;
        if (guest is not null && cell != null && !m_DidClose)
            DisplayCharacterLoyaltyCard(guest, cell);
    }
}
