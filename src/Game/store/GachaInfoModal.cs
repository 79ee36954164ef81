/*
 * Shows what a chest surely contains, what it may contain and the results of its best draw, then
 * sells it through the store screen above. The store activates the window before it calls
 * Populate, and that order matters: Enabled resets the tray to closed, and Populate then opens it.
 * A purchase ends in PurchaseComplete, which hides the window and opens the chest, or in
 * PurchaseFailed, which explains the reason and hides it too. The tray flag is shared with the
 * store, which reads it to decide how long hiding takes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the guaranteed, possible and best contents of a chest, and sells it.</summary>
public sealed class GachaInfoModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    /// <summary>Heights of the rows behind the draws.</summary>
    private const float BackgroundHeight = 200, RowHeight = 60;

    /// <summary>Shift to the right when the number of best items is odd.</summary>
    private const float OddShift = 55;

    [Authored] internal PriceDisplay m_PriceDisplay;
    [Authored] internal Button m_CloseButton;
    [Authored] internal Button m_PurchaseButton;
    [Authored] internal Label m_GachaTitleLabel;
    [Authored] internal Label m_BundleDescriptionLabel;
    [Authored] internal Animator m_InfoTrayAnimator;
    [Authored] internal Animator m_StarburstAnimator;
    /// <summary>
    /// AStoreView reads this on hiding: if set, it plays the closing animation and waits for it. It
    /// has to change together with the tray's animation.
    /// </summary>
    internal bool m_InfoTrayDisplaying;

    /// <summary>Notes that only some packages have.</summary>
    [Authored] internal Label m_InfoLabel1;
    [Authored] internal Label m_InfoLabel2;

    [Authored] internal Image m_ChestImage;

    [Authored] internal ItemDisplay[] m_GuaranteedItemDisplays = [];

    /// <summary>Displays for draws, best first.</summary>
    [Authored] internal ItemDisplay[] m_RarityItemDisplays = [];

    /// <summary>Displays for possible results of the best draw.</summary>
    [Authored] internal ItemDisplay[] m_HighestRarityItems = [];

    [Authored] internal Image m_RarityBackground;

    private StorePackage? m_Package;
    private int m_PackageVenue;
    private string m_TileName = "";
    private Action<IReadOnlyList<ItemQuantity>>? m_SuccessCallback;

    private static StringManager Texts => StringManager.Instance;

    private AStoreView? Store => SceneObject.FindAbove<AStoreView>();

    /// <param name="venueId">Venue for which it is bought, or 0.</param>
    /// <param name="successCallback">Called after the chest has been opened.</param>
    public void Populate(
        StorePackage package, string tileName, int venueId, Action<IReadOnlyList<ItemQuantity>>? successCallback)
    {
        (m_Package, m_TileName, m_PackageVenue, m_SuccessCallback) = (package, tileName, venueId, successCallback);
        m_GachaTitleLabel.Localize(package.locIdName);
        m_BundleDescriptionLabel.Localize(package.locIdDescription);
        // A package without a cost gives an empty list, which hides the price.
        var cost = StorePackageUtils.GetCostComponents(package) ?? [];
        SceneNodeView.SetActive(m_PriceDisplay, cost.Length > 0);
        m_PriceDisplay.SetItemQuantity(cost, "  ");
        ShowNote(m_InfoLabel1, "GachaInfo:Label1:", package);
        ShowNote(m_InfoLabel2, "GachaInfo:Label2:", package);
        IconUtils.LoadImageAsync(
            m_ChestImage,
            MysteryBoxModal.FindChest(package)
            ?? new AssetInfo("bundle_store_global", AssetInBundle.kGlobalStoreAtlas, "gacha_box_2"),
            null);
        // The contents are split by type: loot tables are draws with an open result, everything
        // else is guaranteed.
        var contents = package.reward?.contents ?? [];
        ShowGuaranteed(contents.Where(static item => item.type != AwardableItemType.LootTable));
        ShowDraws(
        [
            .. contents.Where(static item => item.type == AwardableItemType.LootTable)
                .OrderByDescending(static item => item.quality),
        ]);
        // Nobody should have to buy it to learn what may be inside.
        PlayAnimation(m_InfoTrayAnimator, "gacha_info_tray_open");
        // Set after the animation has started, to undo the false from Enabled. The info button
        // then closes the tray on its first press.
        m_InfoTrayDisplaying = true;
    }

    public void OnInfoButtonPressed()
    {
        // Animation and sound are both chosen by the state before the press, so the flag may be
        // flipped only after them.
        PlayAnimation(m_InfoTrayAnimator, m_InfoTrayDisplaying ? "gacha_info_tray_close" : "gacha_info_tray_open");
        AudioManager.Instance.PlaySound(
            m_InfoTrayDisplaying ? Sounds + "modal_generic_dismiss_1" : "event:/sfx/store/store_tap_slideout");
        m_InfoTrayDisplaying = !m_InfoTrayDisplaying;
    }

    public void OnPurchaseButtonPressed()
    {
        var (store, globalStore) = (Store, SceneObject.FindAbove<AGlobalStore>());
        // Clicks are logged only inside the global store; other store screens sell the chest
        // without this event.
        if (m_Package is not null && globalStore != null)
            globalStore.LogGlobalStoreItemEvent("STORE_PURCHASE_CLICKED", m_Package, m_TileName);
        // The usual reward display is suppressed because PurchaseComplete shows the items by
        // opening the chest. The price is already visible here, hence isAgreed.
        if (store != null)
            store.AttemptToPurchase(
                m_Package, m_TileName, m_PackageVenue, PurchaseComplete, PurchaseFailed, hideRewardDisplay: true,
                isAgreed: true);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_purchase");
    }

    /// <summary>Opens the chest before it calls the other listeners.</summary>
    public void PurchaseComplete(IReadOnlyList<ItemQuantity> rewards)
    {
        var store = Store;
        // The chest comes next: a tray that shrinks first would only look like a mistake.
        m_InfoTrayDisplaying = false;
        // With the flag cleared, the window goes after a wait of 0. Otherwise a closing animation
        // of 0.5 seconds would delay it by 0.6.
        if (store != null)
            store.HideGachaInfoModal();
        // The listener is handed on as a callback, so that it learns of the items only after the
        // chest has been opened.
        GachaOffer.OpenChest(m_Package, rewards, () => InvokeUtils.ProtectedInvoke(m_SuccessCallback, rewards));
    }

    public void PurchaseFailed(bool showPopup, string? errorMsg)
    {
        StoreOfferSlot.ExplainFailure(showPopup, errorMsg);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_negative_1");
        // Any failure also closes the window, even one without a reason, which is how a
        // cancellation arrives.
        PurchaseCancelled();
    }

    /// <summary>
    /// Also the back button's action while the window is enabled, so it must work without a
    /// purchase having been started.
    /// </summary>
    public void PurchaseCancelled()
    {
        var store = Store;
        if (store != null)
            store.HideGachaInfoModal();
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_3");
    }

    public void PlayAnimation(Animator? animator, string animName)
    {
        if (animator != null)
            animator.Play(animName);
    }

    protected override void Created()
    {
        var store = Store;
        // Without a store above, neither button gets a handler, as both closing and buying go
        // through the store.
        if (store == null)
            return;
        m_CloseButton.Clicked.Add(store.HideGachaInfoModal);
        m_PurchaseButton.Clicked.Add(OnPurchaseButtonPressed);
    }

    protected override void Enabled()
    {
        PlayAnimation(m_StarburstAnimator, "gacha_box_starburst");
        // Brings animation and flag to the same closed state, whatever the tray looked like when
        // the window was last hidden.
        PlayAnimation(m_InfoTrayAnimator, "gacha_info_tray_closed_idle");
        m_InfoTrayDisplaying = false;
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(PurchaseCancelled, true);
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(PurchaseCancelled);

    private static void ShowNote(Label label, string kind, StorePackage package)
    {
        // For package 17 and the first note this gives "GachaInfo:Label1:StorePackage17". The
        // label appears only if such a text exists.
        var locId = $"{kind}StorePackage{package.id}";
        var isThere = Texts.HasString(locId);
        SceneNodeView.SetActive(label, isThere);
        if (isThere)
            label.Localize(locId);
    }

    private void ShowGuaranteed(IEnumerable<RewardItemForClient> items)
    {
        var shown = items.ToArray();
        // The parent is switched as a whole, so that nothing of the row remains when no item is
        // guaranteed.
        if (m_GuaranteedItemDisplays is [var first, ..])
            SceneNodeView.SetActive(first.SceneObject.Parent, shown.Length > 0);
        foreach (var (i, display) in m_GuaranteedItemDisplays.Index())
        {
            // Unused displays are switched off because the window is reused for other chests.
            // Items beyond the number of displays are not shown.
            SceneNodeView.SetActive(display, i < shown.Length);
            if (i < shown.Length)
                display.Populate(shown[i].GetItemQuantity());
        }
    }

    /// <param name="draws">Sorted best first.</param>
    private void ShowDraws(RewardItemForClient[] draws)
    {
        // Starts at full height and loses one row per unused display: with three displays and one
        // draw, 200 - 2 * 60 = 80.
        var height = BackgroundHeight;
        foreach (var (i, display) in m_RarityItemDisplays.Index())
        {
            SceneNodeView.SetActive(display, i < draws.Length);
            if (i < draws.Length)
                ShowDraw(display, draws[i]);
            else
                height -= RowHeight;
        }
        m_RarityBackground.Transform.SetSize(Axis.Vertical, height);
        // The draws are sorted, so the first is the best. Without draws, or without a nested
        // reward, an empty list clears the prizes of the previous chest.
        ShowBest(draws is [var best, ..] ? best.nestedReward?.contents ?? [] : []);
    }

    private static void ShowDraw(ItemDisplay display, RewardItemForClient draw)
    {
        const string quantity = "${QUANTITY}";
        var line = draw.GetItemQuantity();
        // The quality has to be set before Populate, which receives the line as a whole.
        line.quality = draw.quality;
        display.Populate(line);
        if (display.QuantityLabel == null)
            return;
        var locId = $"LootBox:QuantityString:{draw.quality}";
        // Without a text for this quality, the placeholder itself is the pattern, so a quantity of
        // 2 reads just "2". A text for the quality can put words around the number.
        var text = Texts.HasString(locId) ? Texts.GetString(locId) : quantity;
        display.QuantityLabel.Text = text.Replace(quantity, draw.quantity.ToString());
    }

    private void ShowBest(RewardItemForClient[] prizes)
    {
        var count = 0;
        foreach (var display in m_HighestRarityItems)
        {
            // Ends at the first missing display or when the prizes run out; count is then the
            // number of displays filled.
            if (display == null || count == prizes.Length)
                break;
            var item = prizes[count++].GetItemQuantity();
            display.SceneObject.IsActive = true;
            display.Populate(item, item.GetAssetInfo(), item.quantity, "", null);
        }
        foreach (var display in m_HighestRarityItems.Skip(count))
            SceneNodeView.SetActive(display, false);
        // A count above 0 proves that the first display exists, which the access below needs.
        if (count == 0)
            return;
        var row = m_HighestRarityItems[0].SceneObject.Parent!.Transform;
        // Sets the position outright instead of adding to it, so repeated calls do not push the
        // row further. Three prizes give X = 55, two give 0.
        row.LocalPosition = row.LocalPosition with { X = count % 2 == 1 ? OddShift : 0 };
    }
}
