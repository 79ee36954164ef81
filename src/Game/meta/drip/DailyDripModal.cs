/*
 * Runs the basket window from offer to collection. Open pushes the scene and calls one of the two
 * Populate methods, depending on whether the player already owns a basket. A purchase leads from
 * the offer to the owned basket in the same window, reusing the slots. When a slot ends its
 * flourish, OnCollectFlourishComplete sends the request and OnCollectResponse updates the slots
 * from the answer. ShowOnly switches the sets of objects that belong to each stage.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Basket that gives a gift per day. Shows the offer before the purchase, and the days afterwards.</summary>
public partial class DailyDripModal : Component
{
    public static readonly string ModalBundle = ScenePaths.kDailyDripModal.bundle!;
    public static readonly string ModalName = ScenePaths.kDailyDripModal.name!;

    private protected const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal Animator m_ModalAnimator;
    [Authored] internal StaticCurrencyHud m_CurrencyHud;
    [Authored] internal Label m_TitleLabel;

    /// <summary>Shows the total of all gifts.</summary>
    [Authored] internal ItemDisplay m_TotalItemDisplay;

    [Authored] internal SceneObject m_SaleBadgeContainer;
    [Authored] internal MarrowickUITimer m_Timer;
    [Authored] internal Button m_PurchaseButton;
    [Authored] internal SceneObject? m_NormalPriceContainer;
    [Authored] internal Label m_NormalPriceLabel;
    [Authored] internal SceneObject? m_SalePriceContainer;
    [Authored] internal Label m_TapToCollectLabel;
    [Authored] internal SceneObject m_InfoModal;
    [Authored] internal SkeletonGraphic m_CharacterSkeletonGraphic;
    [Authored] internal Image[] m_ReplaceableImages = [];

    // Only one of these sets is active.
    [Authored] internal SceneObject[] m_ObjectsBeforePurchase = [], m_ObjectsAfterExpiration = [];
    [Authored] internal SceneObject[] m_ObjectsCollect = [], m_ObjectsShownDuringCollection = [];
    [Authored] internal SceneObject[] m_ObjectsComeBackTomorrow = [], m_ObjectsAllDone = [];

    [Authored] internal MusicManager.MusicState m_DefaultMusicState, m_DayCollectMusicState;
    [Authored] internal string m_FlourishSfx = Sounds + "rewards_intro_3";

    private DailyDripStatus? m_DailyDripStatus;
    private StorePackage? m_StorePackage;
    /// <summary>
    /// Set from the press of the button until the player declines or the purchase ends, to keep out
    /// a second press.
    /// </summary>
    private bool m_PurchaseInProgress;
    /// <summary>
    /// Slot whose request is running; null once its response has been handled.
    /// </summary>
    private DailyDripSlot? m_SlotToCollect;
    /// <summary>
    /// Tells Populate whether the slots exist already; Unknown until the first call.
    /// </summary>
    private DailyDripState m_DailyDripState;

    public event Action? OnClose;

    public enum DailyDripState
    {
        Unknown = 0,
        Unpurchased = 1,
        Collectable = 2,
        Collected = 3,
    }

    private static long NowMS => ServerTimeController.Instance.GetServerTimeMS();

    /// <summary>Shows the player's basket, or else this offer.</summary>
    /// <param name="hasPopped">Whether the window opens automatically.</param>
    public static void Open(StorePackage? offer, bool hasPopped = false) =>
        SceneManager.Instance.PushScene(ScenePaths.kDailyDripModal, scene =>
        {
            var modal = SceneUtils.GetComponentInScene<DailyDripModal>(scene);
            if (modal == null)
                return;
            // An owned basket wins over the offer, which is then neither shown nor marked.
            if (DailyDripManager.Instance.ActiveDailyDrip is { } active)
            {
                modal.Populate(active);
            }
            else if (offer is not null)
            {
                if (hasPopped)
                    offer.MarkAsAutoPopped();
                modal.Populate(offer);
            }
            if (hasPopped)
                DailyDripController.Instance.MarkPoppedThisSession();
        });

    /// <summary>Shows the basket that the player owns.</summary>
    public void Populate(DailyDripStatus dailyDripStatus)
    {
        m_DailyDripStatus = dailyDripStatus;
        m_TapToCollectLabel.Localize("DailyDrip:TapToCollect", dailyDripStatus.nextCollectionDay);
        // Before this time the gift is not due, and the window may be closed.
        var isWaiting = NowMS < dailyDripStatus.nextCollectionAvailableDate;
        Decorate(dailyDripStatus.dripId, dailyDripStatus.days);
        ShowOnly(isWaiting ? m_ObjectsComeBackTomorrow : m_ObjectsCollect);
        // The first call builds the row. After an offer the row is already there, so only its
        // first slot changes and becomes collectable.
        if (m_DailyDripState == DailyDripState.Unknown)
        {
            TakeSlots();
            FillScrollView(dailyDripStatus.days, dailyDripStatus);
        }
        else if (m_Slots is [var first, ..])
        {
            first.TransitionToCollectable(DayCollectStarted, OnCollectFlourishComplete);
        }
        ShowTotal(dailyDripStatus.days);
        LetClose(isWaiting);
        m_DailyDripState = isWaiting ? DailyDripState.Collected : DailyDripState.Collectable;
    }

    /// <summary>Shows a basket on sale.</summary>
    public void Populate(StorePackage storePackage)
    {
        m_StorePackage = storePackage;
        ShowOnly(m_ObjectsBeforePurchase);
        TakeSlots();
        LetClose(true);
        var dripId = storePackage.reward!.contents[0].refId;
        // Without a configuration or an entry for this id the array is empty, and no slots or
        // total appear.
        var days = StaticConfigController.Instance.Config?.dailyDripDays.GetValueOrDefault(dripId)?.ToArray() ?? [];
        FillScrollView(days, null);
        Decorate(dripId, days);
        GameObjectUtils.LazySetActive(m_SaleBadgeContainer, storePackage.locIdDiscount.Length > 0);
        var badge = m_SaleBadgeContainer.FindBelow<Label>(withInactive: true);
        if (badge != null && storePackage.locIdDiscount.Length > 0)
            badge.Localize(storePackage.locIdDiscount);
        ShowTotal(days);
        // Subscribed before the end date is set, so that an expiry raised while setting it is
        // heard too. Disabled ends the subscription.
        m_Timer.OnTimerExpiredEvent += OnOfferExpired;
        m_Timer.PopulateEndDateMS(storePackage.endDate);
        ShowPrice(storePackage);
        m_DailyDripState = DailyDripState.Unpurchased;
    }

    public void OnPurchaseButtonPressed()
    {
        if (m_PurchaseInProgress || m_StorePackage is not { } package)
            return;
        if (DailyDripManager.Instance.ActiveDailyDrip is { } bought)
        {
            // Bought before, but the response was lost.
            Populate(bought);
            return;
        }
        // Locked before the question appears, so that a second press cannot start another
        // purchase.
        SetPurchasing(true);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
        // The player is asked first and Purchase runs on a yes. The second argument is its confirm
        // step: it goes through AskAfterShortfall and then asks once more before the payment goes
        // on.
        Ask(() => Purchase(package, pay => GlobalStoreManager.Instance.AskAfterShortfall(this, () => Ask(pay))));

        // The offer also opens by itself, where the player may have aimed at something else.
        void Ask(Action pay) => StoreUIUtils.AskBeforePaying("PurchaseConfirmModal:DefaultTitle", package, isAgreed =>
        {
            // The window may have been closed while the question was open.
            if (!Live.Exists(this))
                return;
            // A refusal unlocks the button again.
            SetPurchasing(isAgreed);
            if (isAgreed)
                pay();
        });
    }

    public void OnOpenInfoModal()
    {
        GameObjectUtils.LazySetActive(m_InfoModal, true);
        GameObjectUtils.LazySetActive(m_CurrencyHud, false);
        // The action is not removed by the press itself, so OnCloseInfoModal unregisters it. This
        // covers closing by the back button and by other ways alike.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseInfoModal, popActionOnBackButtonPressed: false);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
    }

    public void OnCloseInfoModal()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseInfoModal);
        GameObjectUtils.LazySetActive(m_InfoModal, false);
        GameObjectUtils.LazySetActive(m_CurrencyHud, true);
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
    }

    /// <summary>
    /// Listeners of OnClose hear of it before the scene is popped. The music then returns to that
    /// of the current map zone.
    /// </summary>
    public void OnCloseDailyDrip()
    {
        InvokeUtils.ProtectedInvoke(OnClose);
        SceneManager.Instance.PopScene(ScenePaths.kDailyDripModal, allowWhenTransitioning: true);
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
        MusicManager.Instance.PlayMusicState(MusicManager.Instance.GetMusicStateForCurrentMapZone());
    }

    /// <summary>
    /// Empty here and called once from Started, for variants of the window to fill in.
    /// </summary>
    private protected virtual void ShowOpenAnimation() { }

    private protected virtual void PlayMusicState() { }

    /// <summary>
    /// Handed to each slot, which calls it when a collection begins. An override should call it to
    /// keep these objects showing.
    /// </summary>
    private protected virtual void DayCollectStarted(DailyDripSlot slot) =>
        GameObjectUtils.LazySetActive(m_ObjectsShownDuringCollection, true);

    private protected virtual void OnCollectResponse(bool success, DailyDripCollectResponse? response)
    {
        var slot = m_SlotToCollect;
        if (slot == null || slot.Day is not { } day)
            return;
        m_SlotToCollect = null;
        // Closing is allowed after success and failure alike, so a failed request does not trap
        // the player.
        LetClose(true);
        if (!success || response is null)
        {
            // After a failure the window returns to the collecting stage and the same slot can be
            // tried again.
            ShowOnly(m_ObjectsCollect);
            slot.LetCollectAgain();
            return;
        }
        DailyDripManager.Instance.UpdateDailyDripStatus(response.DailyDripStatuses, null);
        // Compares with the last day of the old status, so it must come before the status is
        // replaced below.
        ShowOnly(day == m_DailyDripStatus!.days[^1] ? m_ObjectsAllDone : m_ObjectsComeBackTomorrow);
        slot.Populate(day, DailyDripSlotState.Collected, DayCollectStarted, OnCollectFlourishComplete);
        m_DailyDripStatus = response.DailyDripStatuses.FirstOrDefault();
        // No status remains in the response, so no day is left to count down to.
        if (m_DailyDripStatus is not { } status)
            return;
        // If day 2 was just collected and the response names day 3 as next, the slot of day 3
        // starts its timer.
        foreach (var next in m_Slots.Where(other => other.Day?.dayNum == status.nextCollectionDay))
            next.StartNextDayTimer(status.nextCollectionAvailableDate);
    }

    protected override void Started()
    {
        GameObjectUtils.LazySetActive(m_InfoModal, false);
        GameObjectUtils.LazySetActive(m_ObjectsShownDuringCollection, false);
        ShowOpenAnimation();
        PlayMusicState();
    }

    /// <summary>
    /// Registered while the window is enabled. A press does not remove the action, so Disabled has
    /// to.
    /// </summary>
    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnCloseDailyDrip, popActionOnBackButtonPressed: false);

    protected override void Disabled()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseDailyDrip);
        m_Timer.OnTimerExpiredEvent -= OnOfferExpired;
    }

    private void OnCollectFlourishComplete(DailyDripSlot slot)
    {
        if (m_DailyDripStatus is not { } status)
            return;
        // Stored before the request is sent, because OnCollectResponse finds its slot here.
        m_SlotToCollect = slot;
        DailyDripHttpController.Instance.IssueDailyDripCollectRequest(
            status.dripId, slot.Day!.dayNum, (success, response) =>
            {
                // The answer can come after the window has closed, when its objects must no longer
                // be touched.
                if (Live.Exists(this))
                    OnCollectResponse(success, response);
            });
    }

    private void OnOfferExpired() => ShowOnly(m_ObjectsAfterExpiration);

    /// <summary>Opens the store if the player has too little currency.</summary>
    private void Purchase(StorePackage package, Action<Action> confirm) => StorePackagePurchaser.DoPurchase(
        package, hideRewardsDisplay: true,
        (wasBought, _) =>
        {
            if (!Live.Exists(this))
                return;
            SetPurchasing(false);
            // Without a purchase, or before the new basket is known, the offer stays with its
            // button unlocked. OnPurchaseButtonPressed looks for the basket again at the next
            // press.
            if (!wasBought || DailyDripManager.Instance.ActiveDailyDrip is not { } active)
                return;
            Populate(active);
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_3");
        },
        packageVenueId: 0, sourceGlobalStoreTile: "dailyDrip", confirm);

    /// <summary>
    /// Keeps the flag and the button in step; changing only one would let them disagree.
    /// </summary>
    private void SetPurchasing(bool isPurchasing)
    {
        m_PurchaseInProgress = isPurchasing;
        m_PurchaseButton.IsInteractable = !isPurchasing;
    }

    private void ShowOnly(SceneObject[] shown)
    {
        // All sets are switched off before the chosen one goes on, so an object that belongs to
        // several sets still ends up active.
        foreach (var objects in new[]
        {
            m_ObjectsBeforePurchase, m_ObjectsAfterExpiration, m_ObjectsCollect, m_ObjectsShownDuringCollection,
            m_ObjectsComeBackTomorrow, m_ObjectsAllDone,
        })
            GameObjectUtils.LazySetActive(objects, false);
        GameObjectUtils.LazySetActive(shown, true);
    }

    /// <summary>Closing is blocked while a gift can be collected.</summary>
    private void LetClose(bool isAllowed)
    {
        // Inactive objects are searched too, because a button hidden by an earlier call must be
        // found to be shown again.
        var close = m_CurrencyHud.SceneObject.FindBelow<TopHud_CloseButton>(withInactive: true);
        if (close == null)
            return;
        close.ButtonAction = OnCloseDailyDrip;
        GameObjectUtils.LazySetActive(close.m_Button, isAllowed);
    }

    private void ShowPrice(StorePackage package)
    {
        // The button needs exactly one price. With none or several it is hidden and the price
        // labels stay as they are.
        GameObjectUtils.LazySetActive(m_PurchaseButton, package.cost.Length == 1);
        if (package.cost is not [var price])
            return;
        GameObjectUtils.LazySetActive(m_NormalPriceContainer, true);
        GameObjectUtils.LazySetActive(m_SalePriceContainer, false);
        m_NormalPriceLabel.Text = IconUtils.FormatItemQuantityWithInlineIconTag(price, null, null);
    }
}
