/*
 * Shows one store package on a card and carries a tap on its purchase button through to the store
 * view. BindListeners connects the button to Press, which waits for the global store, checks that
 * the card may act, and calls OnPurchaseButtonPressed. That hands the purchase to the AStoreView
 * above the card, with PurchaseComplete and PurchaseCancelled as callbacks. The start and the end
 * of a purchase are posted as game events, which enabled cards observe to block taps meanwhile.
 * The looks for active, purchased and expired exclude each other and are switched by ShowLook.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Card of one package in a store screen, which performs the purchase.</summary>
public partial class StoreOfferSlot : Component
{
    protected const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal Label? m_NameLabel;

    /// <summary>Name label on the sale banner.</summary>
    [Authored] internal Label? m_NameLabelSale;

    [Authored] internal Label? m_DescriptionLabel;
    [Authored] internal SceneObject? m_NewBadgeContainer;
    [Authored] internal PriceDisplay? m_PriceDisplay;
    [Authored] internal Button m_PurchaseButton;
    [Authored] internal Button? m_InfoButton;
    [Authored] internal SceneObject? m_ActiveContainer;
    [Authored] internal SceneObject? m_PurchasedContainer;
    [Authored] internal SceneObject? m_ExpiredContainer;

    /// <summary>Each has an <see cref="ItemDisplay"/>.</summary>
    [Authored] internal SceneObject[] m_Items = [];

    /// <summary>Images that a package may replace. Its assets are tagged with the object names.</summary>
    [Authored] internal SceneObject[] m_SwappableAssets = [];

    [Authored] internal SceneObject[] m_DisableOnSceneChange = [];
    [Authored] internal TintElement[] m_TintElements = [];
    [Authored] internal MarrowickUITimer? m_ItemExpiryTimer;

    /// <summary>Offset of the items while the timer is shown.</summary>
    [Authored] internal Vector2 m_ItemWithExpiryIconOffset;

    [Authored] internal Animator? m_Animator;

    /// <summary>
    /// False from the press until PurchaseComplete or PurchaseCancelled, so that a second tap
    /// cannot start the same purchase twice. Enabled sets it again.
    /// </summary>
    private bool m_AllowPurchaseClickExecution = true;
    /// <summary>
    /// Follows the purchase events, including those that this card posts itself. Press reads it;
    /// the look of the button does not depend on it.
    /// </summary>
    private bool m_OtherPurchaseInProgress;
    /// <summary>
    /// Set by Purchased for a single-use package, after which UpdatePurchaseButtonInteractable
    /// keeps the button disabled.
    /// </summary>
    private bool m_Purchased;

    public enum TintElementType
    {
        None,
        Card,
        Banner,
        SaleBadge,
    }

    public Button PurchaseButton => m_PurchaseButton;

    public Button? InfoButton => m_InfoButton;

    public SceneObject? ExpiredContainer => m_ExpiredContainer;

    public SceneObject[] Items { get => m_Items; set => m_Items = value; }

    /// <summary>Null on a card that sells no package.</summary>
    internal StorePackage? Package { get; set; }

    /// <summary>Name of the tile that lists the package.</summary>
    internal string TileName { get; set; } = "";

    /// <summary>True when nothing is left to buy on the card.</summary>
    internal bool IsSoldOut => m_Purchased || Package is null or { purchased: true };

    /// <summary>
    /// Searched for at each read, so callers keep the result in a local and test that. Null when no
    /// such view is above the card.
    /// </summary>
    private protected AStoreView? StoreView => SceneObject.FindAbove<AStoreView>();

    private protected AGlobalStore? GlobalStore => SceneObject.FindAbove<AGlobalStore>();

    public virtual void OnOtherItemPurchaseEnded() => SetOtherPurchase(false);

    /// <summary>
    /// Runs on enabling, on changes of the scene stack and at the start and end of purchases, so
    /// binding must be repeatable.
    /// </summary>
    public virtual void UpdatePurchaseButtonInteractable()
    {
        BindListeners();
        // It stays as it is during other purchases. A grey price would mean that the player cannot afford it.
        m_PurchaseButton.IsInteractable = !m_Purchased;
    }

    public virtual void OnInfoButtonPressed()
    {
        var view = StoreView;
        if (view != null)
            view.DisplayBundleInfoModal(Package, TileName, 0, "default", PurchaseComplete);
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_3");
    }

    public virtual void OnPurchaseButtonPressed()
    {
        var view = StoreView;
        if (!m_AllowPurchaseClickExecution || view == null)
            return;
        // Cleared before the purchase is attempted, because a callback that ran at once would set
        // it again and must not be overwritten.
        m_AllowPurchaseClickExecution = false;
        OnStoreItemPurchaseStarted.Post();
        view.AttemptToPurchase(Package, TileName, 0, PurchaseComplete, PurchaseCancelled);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_purchase");
    }

    /// <summary>Called when the player has bought the package and seen the items.</summary>
    public virtual void PurchaseComplete(IReadOnlyList<ItemQuantity> rewards)
    {
        // The card may have been destroyed by the time the purchase ends. The event is still
        // posted, because other cards ignore taps until it arrives.
        if (this == null)
        {
            OnStoreItemPurchaseEnded.Post();
            return;
        }
        Purchased();
        AudioManager.Instance.PlaySound("event:/sfx/store/store_purchase_success");
        if (Package?.reward is { } reward)
            RewardManager.Instance.InvalidateCachedReward(reward.id);
        var store = GlobalStore;
        if (store != null)
        {
            store.DidMakePurchase(true, [.. rewards]);
            if (store.IsICStore())
                store.OnCloseButton();
        }
        // A dynamic bundle stays blocked after its purchase until the card is enabled again. Other
        // packages lift the block at once, though a single-use one keeps its disabled button.
        m_AllowPurchaseClickExecution = Package is not { isDynamicBundle: true };
        OnStoreItemPurchaseEnded.Post();
    }

    /// <param name="errorMsg">Null when the player has cancelled.</param>
    public virtual void PurchaseCancelled(bool showPopup, string? errorMsg)
    {
        ExplainFailure(showPopup, errorMsg);
        m_AllowPurchaseClickExecution = true;
        OnStoreItemPurchaseEnded.Post();
    }

    /// <param name="errorMsg">Null when the player has cancelled.</param>
    internal static void ExplainFailure(bool showPopup, string? errorMsg)
    {
        if (showPopup && errorMsg is not null)
            SceneUtils.DisplayGenericLocalizedMessagePopup("Store:PurchaseError:Title", errorMsg);
    }

    /// <summary>Removes an offer that can be bought only once.</summary>
    public virtual void Purchased()
    {
        // Packages that can be bought again, and cards without a package, keep their look and
        // their buttons.
        if (Package is not { singleUse: true })
            return;
        m_Purchased = true;
        EnableButtons(false);
        ShowLook(m_PurchasedContainer);
        if (m_ItemExpiryTimer != null)
            m_ItemExpiryTimer.Stop();
    }

    public virtual void Expired()
    {
        EnableButtons(false);
        ShowLook(m_ExpiredContainer);
    }

    /// <summary>
    /// Differs from Expired in that it hides the info button instead of disabling it.
    /// </summary>
    public virtual void OnTimerExpired()
    {
        m_PurchaseButton.IsInteractable = false;
        SceneNodeView.SetActive(m_InfoButton, false);
        ShowLook(m_ExpiredContainer);
    }

    public void MakeActive()
    {
        EnableButtons(true);
        ShowLook(m_ActiveContainer);
    }

    public void MarkAsSeen()
    {
        if (Package is not null)
            LocalSaveManager.Instance.MarkStorePackageAsViewed(Package.id);
    }

    public void ShowIntro()
    {
        if (m_Animator != null)
            m_Animator.SetTrigger("IntroOffer_" + TileName);
    }

    public void HidePriceDisplay() => SceneNodeView.SetActive(m_PriceDisplay, false);

    public void IsOnTop(bool value) => SetObjectsActive(value);

    public void SetObjectsActive(bool active) => SceneNodeView.SetActive(m_DisableOnSceneChange, active);

    public override string ToString() => $"Package={Package?.id}";

    internal void EnableButtons(bool areEnabled)
    {
        foreach (var button in new[] { m_PurchaseButton, m_InfoButton })
        {
            if (button != null)
                button.IsInteractable = areEnabled;
        }
    }

    protected override void Enabled()
    {
        // A card that was disabled during a purchase, or that sold a dynamic bundle, accepts
        // presses again.
        m_AllowPurchaseClickExecution = true;
        GameEventManager.AddObserver<OnStoreItemPurchaseStarted>(OnPurchaseStarted);
        GameEventManager.AddObserver<OnStoreItemPurchaseEnded>(OnPurchaseEnded);
        SceneManager.Instance.OnStackModified += UpdatePurchaseButtonInteractable;
        UpdatePurchaseButtonInteractable();
    }

    protected override void Started() => BindListeners();

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<OnStoreItemPurchaseStarted>(OnPurchaseStarted);
        GameEventManager.RemoveObserver<OnStoreItemPurchaseEnded>(OnPurchaseEnded);
        // The manager can already be gone, for instance at shutdown. While it lives, a handler
        // left behind would still call the disabled card.
        if (SceneManager.InstanceOrNull is { } scenes)
            scenes.OnStackModified -= UpdatePurchaseButtonInteractable;
    }

    private void OnPurchaseStarted(GameEvent e) => SetOtherPurchase(true);

    /// <summary>
    /// Goes through the virtual method so that derived cards can react as well.
    /// </summary>
    private void OnPurchaseEnded(GameEvent e) => OnOtherItemPurchaseEnded();

    private void SetOtherPurchase(bool isInProgress)
    {
        m_OtherPurchaseInProgress = isInProgress;
        UpdatePurchaseButtonInteractable();
    }

    /// <summary>Registers the listeners again, which buttons lose while hidden.</summary>
    private void BindListeners()
    {
        Bind(m_InfoButton, OnInfoButtonPressed);
        Bind(m_PurchaseButton, Press);

        static void Bind(Button? button, Action pressed)
        {
            if (button == null)
                return;
            var advanced = button as ButtonAdv;
            EventList taps = advanced != null ? advanced.onTapped : button.Clicked;
            // Removing the listener first keeps a single registration however often this runs.
            // Delegates made from the same method and object compare equal, so the earlier one is
            // found.
            taps.Remove(pressed);
            taps.Add(pressed);
        }
    }

    private void Press() => GlobalStoreManager.Instance.WhenLoaded(() =>
    {
        // Checked inside the callback, since loading may end long after the tap: by then the card
        // may be gone, another purchase running, or another scene on top.
        if (Live.Exists(this) && !m_OtherPurchaseInProgress && !SceneManager.Instance.IsTransitioning
            && SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene))
        {
            // The store stays open, and what the player has chosen is no longer new when they come back.
            SceneNodeView.SetActive(m_NewBadgeContainer, false);
            OnPurchaseButtonPressed();
        }
    });

    /// <summary>
    /// Shows one container and hides the other two: for m_PurchasedContainer, the active and
    /// expired ones go off. If the look is null because the card lacks it, the containers that
    /// exist are hidden.
    /// </summary>
    private void ShowLook(SceneObject? look)
    {
        foreach (var each in new[] { m_ActiveContainer, m_PurchasedContainer, m_ExpiredContainer })
            SceneNodeView.SetActive(each, each == look);
    }

    /// <summary>Image tinted in the package's colour.</summary>
    public sealed class TintElement
    {
        public Image? m_Element;
        public TintElementType m_ElementTintType;
    }
}
