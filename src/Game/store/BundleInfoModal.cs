/*
 * Presents one package with its price, sale and items, and passes the purchase on to a
 * confirmation window or the store screen above it. Populate must come before a purchase: it
 * remembers the package and the callback, fills the display and opens the window last. The
 * purchase reports back through RewardAnimationComplete, which hides the window and informs the
 * caller, or PurchaseFailed, which leaves it open. While enabled, the window also listens for
 * purchases made elsewhere and takes over the back button.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the contents of a package and sells it.</summary>
public class BundleInfoModal : Component
{
    /// <summary>Number of layouts, one per number of items.</summary>
    private const int MostItems = 6;

    [Authored] internal Label m_BundleName;
    [Authored] internal SceneObject m_SaleBanner;
    [Authored] internal Label m_SaleBannerText;
    [Authored] internal PriceDisplay m_PriceDisplay;
    [Authored] internal ItemDisplay[] m_Items = [];

    /// <summary>
    /// Says what a single boost does, in place of its name, which is the title; or what several clothes are for.
    /// </summary>
    [Authored] internal Label m_EffectLabel;

    /// <summary>Selects the layout for the number of items.</summary>
    [Authored] internal Animator m_ItemCountAnimator;

    [Authored] internal Button m_CloseButton;
    [Authored] internal Button m_PurchaseButton;
    [Authored] internal SceneObject[] m_ActiveWhileOpen = [];

    /// <summary>Null where the store screen asks for confirmation.</summary>
    [Authored] internal PurchaseConfirmModal? m_ConfirmModal;

    [Authored] internal StoreTimer m_Timer;

    private StorePackage? m_Package;
    private int m_PackageVenue;
    private string m_TileName = "";
    private Action<IReadOnlyList<ItemQuantity>>? m_CallbackSuccess;
    /// <summary>
    /// Kept because Disabled must remove exactly the action that Enabled added, without searching
    /// the parents again.
    /// </summary>
    private Action? m_AndroidBackButtonAction;

    /// <summary>
    /// Null where the window is used outside a store screen; closing and buying then take other
    /// ways.
    /// </summary>
    private AStoreView? Store => SceneObject.FindAbove<AStoreView>();

    private bool IsBeforeShift => SceneObject.FindAbove<LevelIntro>() != null;

    /// <param name="iconTag">Selects the variant of the item icons.</param>
    /// <param name="venueId">Venue for which it is bought, or 0.</param>
    /// <param name="callbackSuccess">Receives the bought items.</param>
    public virtual void Populate(
        StorePackage package, string tileName, string iconTag, int venueId,
        Action<IReadOnlyList<ItemQuantity>>? callbackSuccess)
    {
        // The package is stored before anything is shown, because ShowItems reads it for loot
        // tables and Created closes a window that has none.
        var texts = StringManager.Instance;
        (m_Package, m_PackageVenue, m_TileName, m_CallbackSuccess) = (package, venueId, tileName, callbackSuccess);
        m_BundleName.Text = texts.GetString(package.locIdName);
        var sale = SaleUtils.GetCurrentValidSale(package);
        SceneNodeView.SetActive(m_SaleBanner, sale is not null);
        if (sale is not null)
            m_SaleBannerText.Text = texts.GetString(sale.locIdSaleBanner);
        SceneNodeView.SetActive(m_PriceDisplay, m_PriceDisplay.SetPackage(package));
        // A price that is too high still says what is missing.
        if (m_PurchaseButton.SceneObject.GetComponent<ButtonLook>() is var look && look != null)
            look.IsMuted = !PlayerDataUtils.CanAffordCost(StorePackageUtils.GetCostComponents(package));
        ShowItems(package.reward?.contents ?? [], iconTag);
        // A sale may have no end: with an endDate of 0 the banner is shown but the timer stays
        // hidden.
        SceneNodeView.SetActive(m_Timer, sale is { endDate: > 0 });
        if (sale is not null)
            m_Timer.Populate(sale.endDate);
        SetActive(true);
    }

    public void SetActive(bool active)
    {
        // The comparison also has to catch a component that the engine has destroyed, which is why
        // it precedes the use of SceneObject.
        if (this == null)
        {
            DebugUtils.LogError(
                "SetActive: How can a component become destroyed? This is a paranoid guard against a null reference "
                + "exception that was reported.",
                maxRepetitions: 1);
            return;
        }
        SceneObject.IsActive = active;
        foreach (var other in m_ActiveWhileOpen)
            SceneNodeView.SetActive(other, active);
        // An open confirmation goes away with the window, but opening the window does not bring it
        // up.
        if (!active)
            SceneNodeView.SetActive(m_ConfirmModal, false);
    }

    public void Close()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        SetActive(false);
    }

    /// <summary>Closes after any purchase.</summary>
    public void CloseOnPurchased(ItemQuantity[] rewards) => SetActive(false);

    public void OnPurchaseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_purchase");
        if (m_Package is not { } package)
            return;
        var store = Store;
        // The window's own confirmation takes precedence over the store. Both calls pass isAgreed,
        // since contents and price are already on view here. With neither of them, the press only
        // makes a sound.
        if (m_ConfirmModal != null)
            m_ConfirmModal.PurchaseOrPrompt(
                package, m_TileName, m_PackageVenue, RewardAnimationComplete, PurchaseFailed,
                hideRewardDisplay: false, isAgreed: true);
        else if (store != null)
            store.AttemptToPurchase(
                package, m_TileName, m_PackageVenue, RewardAnimationComplete, PurchaseFailed, isAgreed: true);
    }

    /// <summary>Called when the player has seen the bought items.</summary>
    public virtual void RewardAnimationComplete(IReadOnlyList<ItemQuantity> rewards)
    {
        // Both parents are looked up before the window is hidden. A store hides it through its own
        // method, which also restores the close button; elsewhere the window just deactivates
        // itself.
        var (store, globalStore) = (Store, SceneObject.FindAbove<AGlobalStore>());
        if (store != null)
            store.HideBundleInfoModal();
        else
            SetActive(false);
        InvokeUtils.ProtectedInvoke(m_CallbackSuccess, rewards);
        if (globalStore != null)
            globalStore.UpdateElementVisibility(true);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_purchase_success");
    }

    /// <summary>
    /// The window stays open, so the player can try again. The reason is null after a cancellation.
    /// </summary>
    public virtual void PurchaseFailed(bool showPopup, string? errorMsg) =>
        StoreOfferSlot.ExplainFailure(showPopup, errorMsg);

    public override string ToString() =>
        $"BundleInfoModal({SceneObject.Name}, package={m_Package}, tileName={m_TileName}, packageVenue={m_PackageVenue})";

    protected override void Created()
    {
        m_PurchaseButton.Clicked.Add(OnPurchaseButtonPressed);
        SceneNodeView.SetActive(m_ConfirmModal, false);
        // Populate may have run before this; closing regardless would hide a package that was just
        // requested.
        if (m_Package is null)
            SetActive(false);
    }

    protected override void Enabled()
    {
        if (PlayerDataController.InstanceOrNull is { } player)
        {
            // Removing a handler that is not there does nothing, so this pair leaves exactly one
            // subscription however often the window is enabled.
            player.OnPurchased -= CloseOnPurchased;
            player.OnPurchased += CloseOnPurchased;
        }
        var (store, elements) = (Store, SceneObject.FindAbove<StoreCommonElements>());
        // The nearest store screen decides how to close, then the common elements, and only
        // without either the window itself. The same action serves the close button and the back
        // button.
        m_AndroidBackButtonAction = store != null ? store.HideBundleInfoModal
            : elements != null ? elements.HideBundleInfoModal
            : Close;
        m_CloseButton.Clicked.Add(m_AndroidBackButtonAction);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(m_AndroidBackButtonAction, true);
    }

    protected override void Disabled()
    {
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnPurchased -= CloseOnPurchased;
        if (m_AndroidBackButtonAction is not { } close)
            return;
        m_CloseButton.Clicked.Remove(close);
        AndroidBackButtonManager.UnregisterBackButtonAction(close);
    }

    private void ShowItems(RewardItemForClient[] contents, string iconTag)
    {
        // Beyond this point there is at least one item. The effect text relies on it: TrueForAll
        // is true for an empty array, and sorted[0] would then throw.
        if (contents.Length == 0)
            return;
        if (contents.Length > MostItems)
            DebugUtils.LogError(
                $"Bundle contains too many items! Max number of items that can be displayed is {MostItems}.",
                maxRepetitions: 1);
        // Four items play BundleItems_4, while eight play BundleItems_6, the largest layout.
        m_ItemCountAnimator.Play($"BundleItems_{Math.Min(contents.Length, MostItems)}");
        var sorted = contents.Order(new RewardComparer()).ToArray();
        // Stops at whichever runs out first, items or displays; because of the sorting, currencies
        // are the last to be dropped.
        for (var i = 0; i < Math.Min(sorted.Length, m_Items.Length); i++)
        {
            if (m_Items[i] == null)
                return;
            var item = sorted[i].GetItemQuantity();
            // A loot table takes its picture from the whole package, other items take theirs from
            // the icon tag.
            var icon = item.type == AwardableItemType.LootTable && m_Package is not null
                ? AssetInfo.GetAssetInfoForLootTableInPackage(m_Package)
                : item.GetAssetInfo(iconTag);
            // Title and picture already say what is upgraded.
            m_Items[i].Populate(
                item, icon, item.quantity, MysteryBoxModalItem.DetermineUpgradeBenefits(item), ReportFailure, "x",
                alwaysDisplayQuantity: item.type != AwardableItemType.Upgrade);
        }
        // Null unless there is exactly one item. Three pieces of clothing therefore show the
        // effect of the first, whereas one piece and some coins show no effect text.
        var only = sorted.Length == 1 ? sorted[0].GetItemQuantity() : null;
        // Before a shift, a boost is chosen as soon as it is bought.
        var effect = IsBeforeShift && only?.GetBoost() is not null ? only.GetDescription()
            : only is not null || Array.TrueForAll(sorted, static item => item.type == AwardableItemType.AvatarItem)
                ? sorted[0].GetItemQuantity().GetEffect()
            : "";
        m_EffectLabel.Text = effect ?? "";
        // A single item gives up its name only if there is an effect text to replace it; several
        // items keep their names.
        if (m_Items.Length > 0)
            SceneNodeView.SetActive(m_Items[0].m_NameLabel, only is null || string.IsNullOrEmpty(effect));

        static void ReportFailure(Image? image, bool success)
        {
            if (!success)
                DebugUtils.LogError("Failed to load bundle item asset");
        }
    }

    /// <summary>Sorts currencies first, then by descending id.</summary>
    public sealed class RewardComparer : IComparer<RewardItemForClient>
    {
        /// <summary>
        /// Added to the id of a currency to lift it above other items, which holds while their ids
        /// are smaller. Currency 2 ranks at 100001 and a boost with id 500 at 500, so the currency
        /// comes first.
        /// </summary>
        private const int First = 99999;

        /// <summary>
        /// Subtracting x from y gives the descending order. The ranks must stay small enough for
        /// the difference to fit an int.
        /// </summary>
        public int Compare(RewardItemForClient? x, RewardItemForClient? y) => RankOf(y) - RankOf(x);

        private static int RankOf(RewardItemForClient? item) =>
            item is null ? 0 : item.refId + (item.type == AwardableItemType.Currency ? First : 0);
    }
}
