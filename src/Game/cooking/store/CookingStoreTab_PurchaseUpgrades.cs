/*
 * Offers a chapter's next recipe and two surprise upgrades, and asks for confirmation before the
 * money is spent. An offer, given to Init or requested by Refresh, goes to the parent store, and
 * HandleCookingStoreResponse turns an offer into three items and fills the three slots. Choosing a
 * slot copies its item to m_PurchaseItem, which the confirmation shows and on which the later
 * steps depend. The buy-again methods use only the type of that item and take the rest from the
 * latest offer. IsRefreshing and IsPurchasing keep a new request from overlapping one that is
 * still running.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Three cards: the next recipe, a surprise dish upgrade and a surprise station upgrade.</summary>
public sealed partial class CookingStoreTab_PurchaseUpgrades : Component, ICookingStoreBuyAgainDelegate
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal CookingStore m_ParentStore = null!;
    [Authored] internal CookingStorePurchaseSlot m_SupplyUnlockSlot = null!;
    [Authored] internal CookingStorePurchaseSlot m_SupplyUpgradeSlot = null!;
    [Authored] internal CookingStorePurchaseSlot m_StationUpgradeSlot = null!;

    [Authored] internal SceneObject m_ConfirmPurchaseRoot = null!;

    /// <summary>Button of the confirmation. It is grey if the price is too high, but still says what is missing.</summary>
    [Authored] internal ButtonLook m_ConfirmBuyLook = null!;
    [Authored] internal CookingStoreItemSlot m_ConfirmPurchaseItemSlot = null!;

    /// <summary>
    /// Level whose store is requested. Init sets it, so Init has to run before Refresh.
    /// </summary>
    private LevelPath m_LevelPath;
    /// <summary>
    /// These three are replaced together by HandleCookingStoreResponse. GetBuyAgainItem reads them,
    /// so a repeated purchase uses the prices of the latest offer.
    /// </summary>
    private CookingStoreItem m_SupplyUnlockItem;
    private CookingStoreItem m_RandomSupplyUpgradeItem;
    private CookingStoreItem m_RandomStationUpgradeItem;

    /// <summary>Item shown in the confirmation.</summary>
    private CookingStoreItem m_PurchaseItem;

    private static StaticConfigController Config => StaticConfigController.Instance;

    public bool IsRefreshing { get; private set; }

    /// <summary>
    /// While this is true, Refresh refuses to start and the confirmation cannot be closed.
    /// </summary>
    public bool IsPurchasing { get; private set; }

    /// <param name="offer">Null if it has to be requested again.</param>
    public void Init(LevelPath level, CookingStoreResponse? offer)
    {
        m_LevelPath = level;
        if (offer is null)
            Refresh();
        else
            m_ParentStore.OnCookingStoreResponse(offer);
    }

    /// <summary>
    /// Returns whether a request was sent, not whether it succeeded. It refuses during another
    /// refresh, during a purchase, or once the component no longer exists.
    /// </summary>
    public bool Refresh()
    {
        if (IsRefreshing || IsPurchasing || !Live.Exists(this))
            return false;
        // Set before the request, so that a callback that runs at once still leaves the flag
        // cleared.
        IsRefreshing = true;
        CookingStoreUtils.RequestStore(m_LevelPath, offer =>
        {
            // Cleared before the offer is examined, since a failure arrives as null and must not
            // block later refreshes. The component may be gone by the time the answer comes, hence
            // the second check that it exists.
            IsRefreshing = false;
            if (offer is not null && Live.Exists(this))
                m_ParentStore.OnCookingStoreResponse(offer);
        });
        return true;
    }

    public void HandleCookingStoreResponse(CookingStoreResponse? offer)
    {
        // Starts from invalid items, so a null offer also clears the slots, and
        // ShowConfirmPurchaseModal then ignores them.
        m_SupplyUnlockItem = m_RandomSupplyUpgradeItem = m_RandomStationUpgradeItem = CookingStoreItem.Invalid;
        if (offer is not null)
        {
            var isBlocked = offer.IsSupplyPurchaseBlocked;
            // While recipe purchases are blocked, the card shows the last recipe bought, marked as
            // owned. With SupplyId 12 and LastPurchasedSupplyId 9, a blocked offer shows 9 and an
            // open one shows 12.
            var recipe = isBlocked ? offer.LastPurchasedSupplyId : offer.SupplyId;
            m_SupplyUnlockItem = new(
                CookingStoreItem.Type.SupplyUnlock, recipe, offer.NewSupplyUnlockCost, isBlocked, DescribeRecipe(recipe));
            // The id is -1 because a surprise upgrade names no dish before it is bought. The same
            // holds for the station below.
            m_RandomSupplyUpgradeItem = new(
                CookingStoreItem.Type.RandomSupplyUpgrade, -1, offer.RandomSupplyUpgradeCost, isAlreadyOwned: false,
                DescribeBox("supply", offer.SupplyUpgradeWeights, static id => Config.GetSupplyById(id)?.locIdName));
            m_RandomStationUpgradeItem = new(
                CookingStoreItem.Type.RandomStationUpgrade, -1, offer.RandomStationUpgradeCost, isAlreadyOwned: false,
                DescribeBox("station", offer.StationUpgradeWeights, static id => Config.GetStationById(id)?.locIdName));
        }
        m_SupplyUnlockSlot.PopulateForItem(m_SupplyUnlockItem);
        m_SupplyUpgradeSlot.PopulateForItem(m_RandomSupplyUpgradeItem);
        m_StationUpgradeSlot.PopulateForItem(m_RandomStationUpgradeItem);
    }

    public void ShowConfirmPurchaseModal(CookingStorePurchaseSlot slot)
    {
        if (!slot.Item.IsValidItem)
            return;
        // A surprise gets the mystery box icon in the confirmation only. The change is made on a
        // copy, so the item in the slot keeps its own icon.
        m_PurchaseItem = slot.Item.type == CookingStoreItem.Type.SupplyUnlock
            ? slot.Item
            : slot.Item with
            {
                itemIconOverride = new AssetInfo(CookingStoreItemSlot.Bundle, "icon_mystery_box_purple"),
            };
        m_ConfirmPurchaseRoot.IsActive = true;
        m_ConfirmPurchaseItemSlot.PopulateForItem(m_PurchaseItem);
        // This only changes the look of the button. It is worked out when the confirmation opens
        // and does not follow later changes of the balance.
        m_ConfirmBuyLook.IsMuted = !PlayerDataUtils.CanAffordCost(m_PurchaseItem.cost);
    }

    /// <param name="isAgreed">Whether to buy without a question.</param>
    public void Buy(CookingStorePurchaseSlot slot, bool isAgreed)
    {
        // Needed even if the player has already agreed, since this call is what stores the slot's
        // item in m_PurchaseItem. The confirmation is then hidden again before the purchase
        // starts.
        ShowConfirmPurchaseModal(slot);
        if (!isAgreed)
            return;
        m_ConfirmPurchaseRoot.IsActive = false;
        DoItemPurchase(null);
    }

    public void OnConfirmPurchaseButtonPressed() => DoItemPurchase(null);

    public void OnConfirmPurchaseCloseButtonPressed()
    {
        // Keeps the confirmation open until a running purchase has ended. The back key comes
        // through here too and obeys the same rule.
        if (IsPurchasing)
            return;
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_back_1");
        m_ConfirmPurchaseRoot.IsActive = false;
    }

    /// <summary>
    /// Judges the item of the latest offer, not the one bought before, so a raised price or a
    /// missing offer makes this false.
    /// </summary>
    public bool CanBuyAgain() => GetBuyAgainItem() is { IsValidItem: true, HasPrice: true } item
        && item.HasPlayerEnoughTruckBucksToBuy();

    /// <summary>Returns the item with its current price.</summary>
    public CookingStoreItem GetBuyAgainItem() => m_PurchaseItem.type switch
    {
        CookingStoreItem.Type.SupplyUnlock => m_SupplyUnlockItem,
        CookingStoreItem.Type.RandomSupplyUpgrade => m_RandomSupplyUpgradeItem,
        CookingStoreItem.Type.RandomStationUpgrade => m_RandomStationUpgradeItem,
        _ => CookingStoreItem.Invalid,
    };

    public void BuyAgain(Action<bool>? callback)
    {
        // Checked again here, as the offer or the balance may have changed since the caller last
        // asked. A refusal still reaches the callback, as false.
        if (!CanBuyAgain())
        {
            InvokeUtils.ProtectedInvoke(callback, false);
            return;
        }
        // Replaces the earlier item, whose price may be outdated, by the current one of the same
        // type. As the type stays the same, the purchase can be repeated again afterwards.
        m_PurchaseItem = GetBuyAgainItem();
        DoItemPurchase(callback);
    }

    protected override void Started() => m_ConfirmPurchaseRoot.IsActive = false;

    /// <summary>
    /// The action stays registered after a press, because the first press may close only the
    /// confirmation and the next one must still close the store.
    /// </summary>
    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnBackKey, popActionOnBackButtonPressed: false);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnBackKey);

    /// <summary>Says among how many things the box chooses, since each new recipe adds some.</summary>
    private static string DescribeBox(string kind, WeightedPlayerUpgrade[] candidates, Func<int, string?> nameOf)
    {
        var text = $"cooking-store:{kind}-upgrade-slot:desc";
        // Exactly one candidate with a known name is named in the text. Any other case gives the
        // number: five supplies use "cooking-store:supply-upgrade-slot:desc" with 5, while a
        // single one uses the same key followed by ":one".
        return candidates is [{ upgrade.id: var only }] && nameOf(only) is { } name
            ? StringManager.Instance.GetString($"{text}:one", [StringManager.Instance.GetString(name)])
            : StringManager.Instance.GetString(text, [StringUtils.FormatNumber(candidates.Length)]);
    }

    /// <summary>
    /// Shows what the recipe pays at its first level, or 0 if the recipe or that level is not in
    /// the config.
    /// </summary>
    private static string DescribeRecipe(int supplyId) => StringManager.Instance.GetString(
        "cooking-store:supply-unlock-slot:desc",
        [
            IconUtils.FormatAmountWithInlineIconTag(
                "truck_bucks",
                Config.GetSupplyById(supplyId)?.GetLevel(Supply.FIRST_LEVEL)?.payout ?? 0),
        ]);

    /// <summary>Says where a topping goes, which no lesson shows, or what another recipe brings.</summary>
    private static string DescribeUse(int supplyId)
    {
        var (texts, id) = (StringManager.Instance, $"supply:{supplyId}:use");
        return texts.HasString(id) ? texts.GetString(id) : DescribeRecipe(supplyId);
    }

    private void OnBackKey()
    {
        // The confirmation lies above the store, so it is closed first and the store only by a
        // further press.
        if (m_ConfirmPurchaseRoot.IsActive)
            OnConfirmPurchaseCloseButtonPressed();
        else
            m_ParentStore.OnCloseButtonPressed();
    }
}
