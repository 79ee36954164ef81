/*
 * Runs the store screen from creation to closing. Created finds the scroll view and puts a canvas
 * group on the row, Started announces the screen, and OnCloseButton, which also serves the back
 * button, pops the scene. Subclasses supply the state and the steps of opening and closing through
 * the abstract methods. The list of stalls, the row group and the scroll view are shared with the
 * code that scrolls the row, so Created has to come first. A covering scene or info window leads
 * to UpdateElementVisibility, which switches the close button and informs the stalls.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Store screen that lays out tiles of the catalogue as one row of stalls. Each stall loads its own prefab, so the row
/// fills up gradually.
/// </summary>
public abstract partial class AGlobalStore : AStoreView
{
    /// <summary>Parent of the stalls.</summary>
    [Authored] internal CanvasTransform m_ScrollAreaContents;

    [Authored] internal float m_LeftMargin = 10;

    /// <summary>Space after each stall.</summary>
    [Authored] internal float m_SlotSpacing;

    private protected readonly List<GlobalStoreSlot> m_Slots = [];

    /// <summary>
    /// Created starts this as true only in the store for missing currency, and only if less than 1
    /// gold is required: with 0 gold it is true, with 5 gold it stays false.
    /// </summary>
    private bool m_HasShownOfferwall;
    private bool m_CanShowAdTile = true;
    /// <summary>
    /// Stays null when the scene has no scroll view; scrolling and marking offers as seen then do
    /// nothing.
    /// </summary>
    private protected ScrollView? m_ShopScrollRect;

    /// <summary>Group of all stalls. They cannot be clicked while they move.</summary>
    private CanvasGroup m_Row = null!;

    private protected static GlobalStoreManager Manager => GlobalStoreManager.Instance;

    /// <summary>
    /// Returns true for the store that opens when the player cannot afford something ("insufficient currency").
    /// </summary>
    public abstract bool IsICStore();

    /// <summary>Returns true for the store with the priority offers.</summary>
    public abstract bool IsPOStore();

    public abstract GlobalStoreManager.StoreState GetStoreState();

    public abstract void StartClosingStore();

    public abstract void DoneClosingStore();

    public abstract void DoneOpeningStore();

    public abstract void PoppedStore();

    public virtual void OnCloseButton()
    {
        // PopScene is asked only in these two states. If it refuses, the close button stays and
        // neither the sound nor the report follows.
        if (GetStoreState() is not (GlobalStoreManager.StoreState.Open or GlobalStoreManager.StoreState.Opening)
            || !SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true, _ =>
            {
                // Destroyed calls DoneClosingStore as well, so implementations must bear a second
                // call.
                PoppedStore();
                DoneClosingStore();
            }))
            return;
        UpdateCloseButtonVisibility(false);
        StartClosingStore();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        ReportClosing();
    }

    /// <summary>Called by an offer after a purchase.</summary>
    public virtual void DidMakePurchase(bool purchased, ItemQuantity[]? itemsBought)
    {
        if (!IsICStore())
            return;
        Manager.SuccessfulICPurchaseCompletion(purchased, itemsBought);
        ReportShortfall("INSUFFICIENT_CURRENCY_SUCCESS", "Currency.Insufficient.Purchase");
    }

    public virtual void OnAllSlotsRemovedFromStore() { }

    /// <summary>
    /// StartAutoScroll subtracts the width of the view from this offset to learn how much of the
    /// row is hidden, so the offset must restart here before stalls are laid out anew.
    /// </summary>
    public virtual void SetSlotsMargin() => m_SlotOffset = m_LeftMargin;

    public void SetHasShownOfferwall(bool value) => m_HasShownOfferwall = value;

    public void SetCanShowAdTile(bool value) => m_CanShowAdTile = value;

    /// <summary>Hides elements that would shine through a window.</summary>
    public void UpdateElementVisibility(bool visible)
    {
        UpdateCloseButtonVisibility(visible);
        foreach (var slot in m_Slots)
            slot.IsOnTop(visible);
    }

    public override void SceneChanged(Scene? oldScene, Scene newScene)
    {
        // Must come first: the base class sets SceneIsOnTop, which the steps below read.
        base.SceneChanged(oldScene, newScene);
        UpdateElementVisibility(SceneIsOnTop);
        // Rewards have just covered the stalls, so a tap may still be aimed at them. Returning at
        // second 12.0 makes clicks uncertain until 12.4.
        if (SceneIsOnTop && (oldScene is { Name: "MysteryBoxModal" or "PigOpenModal" }
            || oldScene is { Name: "RewardsModal" } && !RewardsModal.IsLeftInFlight))
            ExpectLateClicks();
    }

    public override void DisplayBundleInfoModal(
        StorePackage? package, string tileName, int venueId, string iconTag,
        Action<IReadOnlyList<ItemQuantity>>? callbackSuccess)
    {
        base.DisplayBundleInfoModal(package, tileName, venueId, iconTag, callbackSuccess);
        UpdateElementVisibility(false);
    }

    public override void HideBundleInfoModal()
    {
        // The base call shows the close button unconditionally; the next line hides it again if
        // another scene is on top. The reverse order would leave it visible there.
        base.HideBundleInfoModal();
        UpdateElementVisibility(SceneIsOnTop);
    }

    public override void DisplayGachaInfoModal(
        StorePackage? package, string tileName, int venueId, Action<IReadOnlyList<ItemQuantity>>? successCallback)
    {
        base.DisplayGachaInfoModal(package, tileName, venueId, successCallback);
        UpdateElementVisibility(false);
    }

    public override void HideGachaInfoModal()
    {
        base.HideGachaInfoModal();
        UpdateElementVisibility(SceneIsOnTop);
    }

    protected override void Created()
    {
        base.Created();
        TutorialManager.Instance.Trigger(new TutorialTrigger(TutorialTriggerType.EnterStore, "global"));
        SceneNodeView.SetActive(m_GachaInfoAnchor, false);
        m_Row = m_ScrollAreaContents.SceneObject.AddComponent<CanvasGroup>();
        m_ShopScrollRect = SceneObject.FindBelow<ScrollView>(withInactive: true);
        if (m_ShopScrollRect != null)
            m_ShopScrollRect.Moved.Add(StoreScrolled);
        // The free offer gives pearls.
        m_HasShownOfferwall = IsICStore()
            && CurrencyUtils.GetTotal(Manager.RequiredCurrencies, (int)StaticConfig.CurrencyType.kGold) < 1;
        VeskaAdsManager.Instance.PreloadRewardedAd("daily_deals");
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButton, popActionOnBackButtonPressed: false);

    protected override void Started()
    {
        GlobalStoreAwakeEvent.Post(this);
        // The pattern with var matches null too and only names the value, hence the separate null
        // check.
        m_DynamicBundleAssetrequirementsDownloaded =
            AssetRequirementSet.GetInstance(AssetRequirementNames.kAllMapBackgrounds) is var set && set != null
            && set.IsLoaded();
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButton);

    protected override void Destroyed()
    {
        DoneClosingStore();
        base.Destroyed();
    }
}
