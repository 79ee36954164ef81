/*
 * Prices and places a button that buys the currency still missing for the next once-only paid
 * reward. Populate stores the nodes and the price, and OnPurchaseButtonPressed opens a
 * confirmation with what the purchase brings. OnConfirmed then either sends the request through
 * Purchase or first lets the player make up a shortfall. After a successful answer, OnPurchased
 * updates the player data, shows a sparkle and posts SecretMenuMultiCollectModalDismissed. The
 * searches through the nodes expect them in ascending order of threshold.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sells the missing currency for the next reward.</summary>
public sealed class SecretMenuPremiumMTX : Component
{
    private const float SecondsOfSparkle = 1.5f;

    [Authored] internal ButtonAdv m_MtxButton;
    [Authored] internal SceneObject m_PurchaseSparkle;
    [Authored] internal SceneObject m_PurchaseConfirmPrefab;
    [Authored] internal Label m_MtxPriceText;

    [Authored] internal float m_MtxButtonOffsetPercentage = 0.3f;
    [Authored] internal float m_MtxButtonFirstSlotOffsetPercentage = 0.45f;

    /// <summary>
    /// 0 means that nothing is for sale, and OnPurchaseButtonPressed then does nothing.
    /// </summary>
    private int m_MtxPrice;
    /// <summary>
    /// True from sending the request until it fails or the sparkle is over, which keeps a second
    /// purchase out.
    /// </summary>
    private bool m_Purchasing;
    private bool m_IsPaidMeterUnlocked;
    private EpisodeCurrencyMeterNode[] m_FreeNodes = [];
    private EpisodeCurrencyMeterNode[] m_PaidNodes = [];

    /// <summary>Number of the prize to buy. Players do not count the one that comes with the pass.</summary>
    private int PrizeNumber =>
        m_PaidNodes.Count(static node => node.baseThreshold > 0 && node.GetThreshold() <= Balance) + 1;

    private static int Balance => EpisodeUtils.GetActiveEpisodeOwnedCurrency();

    public static int GetTotalNonRepeatingNode(IEnumerable<EpisodeCurrencyMeterNode> nodes) =>
        nodes.Count(static node => !node.isRepeating);

    public void Populate(
        EpisodeCurrencyMeterNode[] freeNodes, EpisodeCurrencyMeterNode[] paidNodes, bool isRepeatingNodeMeter,
        bool isPaidMeterUnlocked, int episodeCurrencyBal, float leftPadding, float slotWidth, float slotWidthMultiplier,
        Vector2 anchorPosition)
    {
        (m_FreeNodes, m_PaidNodes, m_IsPaidMeterUnlocked, m_MtxPrice) = (freeNodes, paidNodes, isPaidMeterUnlocked, 0);
        GameObjectUtils.LazySetActive(m_PurchaseSparkle, false);
        var completed = GetNumOnceOnlyNodesCompletedInt(episodeCurrencyBal);
        var isOffered = !isRepeatingNodeMeter && completed < GetTotalNonRepeatingNode(paidNodes);
        GameObjectUtils.LazySetActive(m_MtxButton, isOffered);
        if (!isOffered)
            return;
        var part = completed == 0 ? m_MtxButtonFirstSlotOffsetPercentage : m_MtxButtonOffsetPercentage;
        // With slots 100 wide, a multiplier of 1.1, two completed nodes, a part of 0.3 and a
        // padding of 30, the button stands 110 * 2.3 + 30 = 283 to the right of the anchor.
        m_MtxButton.Transform.AnchoredPosition =
            anchorPosition + new Vector2(slotWidth * slotWidthMultiplier * (completed + part) + leftPadding, 0);
        m_MtxPrice = GetMTXPrice(episodeCurrencyBal);
        m_MtxPriceText.Localize(
            "SecretMenu:UnlockNow",
            [StringUtils.FormatNumbers($"{IconUtils.FormatInlineIconTag("gems")} {m_MtxPrice}")]);
    }

    /// <summary>Returns 0 when there is no reward left to buy it for.</summary>
    public int GetMTXPrice(int currencyAmt)
    {
        if (m_FreeNodes.Length == 0 || FindNext(m_PaidNodes, currencyAmt) is not { } next
            || StaticConfigController.Instance.Config?.constants is not { } constants)
            return 0;
        // Rounds up, so a remainder costs a full unit: a gap of 60 at 25 per unit is 2.4 and costs
        // 3.
        return (int)Math.Ceiling((next.GetThreshold() - currencyAmt) / constants.secretMenuMTXCurrencyUnit);
    }

    /// <summary>
    /// Stops at the first threshold not reached. With 10, 20 and 30, an amount of 20 gives 2,
    /// because reaching a threshold exactly counts.
    /// </summary>
    public int GetNumOnceOnlyNodesCompletedInt(int currencyAmt) => m_PaidNodes
        .Where(static node => !node.isRepeating)
        .TakeWhile(node => currencyAmt >= node.GetThreshold())
        .Count();

    public void OnPurchaseButtonPressed()
    {
        // The node is looked up with the current balance, so nothing is sold if the last threshold
        // has been passed since Populate.
        if (m_Purchasing || m_MtxPrice < 1 || FindNext(m_PaidNodes, Balance) is not { } next)
            return;
        var cost = new ItemQuantity[] { new(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kGold, m_MtxPrice) };
        // Climbs to the root, so that the confirmation becomes a child of the topmost object
        // instead of this one.
        var top = SceneObject;
        while (top.Parent != null)
            top = top.Parent;
        var confirm = m_PurchaseConfirmPrefab.CopyUnder(top).FindBelow<PurchaseConfirmModal>(withInactive: true)!;
        confirm.SceneObject.IsActive = false;
        confirm.PurchaseOrPrompt(
            FindItemsToCome(), cost, () => OnConfirmed(cost), null, null, hideRewardDisplay: true, useDefaultTitle: true,
            alwaysAsks: true);
        // What is paid with pearls may be pearls.
        confirm.m_TitleLabel.Localize("SecretMenu:Unlock", PrizeNumber);
        var lanterns = StringManager.Instance.GetString("SecretMenu:Unlock:Lanterns", [next.GetThreshold()]);
        confirm.m_DetailsLabel.Text += $"<br><size=80%>{lanterns}</size>";
    }

    /// <summary>
    /// Strictly above: a node whose threshold equals the balance counts as reached and is passed
    /// over.
    /// </summary>
    private static EpisodeCurrencyMeterNode? FindNext(EpisodeCurrencyMeterNode[] nodes, int balance) =>
        Array.Find(nodes, node => !node.isRepeating && node.GetThreshold() > balance);

    /// <summary>Returns the next reward of the passes if the player has the pass for it.</summary>
    private EpisodeCurrencyMeterNode? FindNextOfPass(int balance) =>
        m_IsPaidMeterUnlocked && FindNext(m_PaidNodes, balance) is { } node
            && (!node.IsPremiumNode || DashboardManager.Instance.HasPurchasedSecretMenuPremium)
            ? node
            : null;

    /// <summary>Returns the rewards that the purchase unlocks.</summary>
    private ItemQuantity[] FindItemsToCome()
    {
        // Either entry may be null, which FindItems turns into no items. The paid one is left out
        // for a player without the pass it needs.
        EpisodeCurrencyMeterNode?[] next = [FindNextOfPass(Balance), FindNext(m_FreeNodes, Balance)];
        return [.. next.SelectMany(FindItems)];
    }

    /// <summary>Returns the contents of a piggy bank instead of it.</summary>
    private static IEnumerable<ItemQuantity> FindItems(EpisodeCurrencyMeterNode? node) => (node?.reward?.contents ?? [])
        .SelectMany(static item => item.nestedReward is { isLootTable: false } box ? box.contents : [item])
        .Select(static item => item.GetItemQuantity());

    private void OnConfirmed(ItemQuantity[] cost)
    {
        if (PlayerDataUtils.CanAffordCost(cost))
            Purchase();
        else
            StoreUIUtils.OpenInsufficientCurrencyIfNeeded(cost, "mtx_purchase", null, (succeeded, _) =>
            {
                // Hands over the button's own method, so that going on starts again with a fresh
                // look at the balance and a new confirmation.
                if (succeeded)
                    GlobalStoreManager.Instance.AskAfterShortfall(this, OnPurchaseButtonPressed);
            });
    }

    private void Purchase()
    {
        // Checked again, because the flag is not yet set while a confirmation is open and two of
        // them could arrive here.
        if (m_Purchasing)
            return;
        m_Purchasing = true;
        SessionManager.Instance.ApiRequest(new SmpMtxPurchaseSlotRequest(
            HttpUtils.IfSuccessful<SmpMtxPurchaseSlotResponse>((_, response) => OnPurchased(response)),
            (request, code, message) =>
            {
                m_Purchasing = false;
                Log.Warning($"{request} failed with code - {code} ---> message : {message}");
            }));
    }

    private void OnPurchased(SmpMtxPurchaseSlotResponse response)
    {
        SwrveManager.Instance.LogEvent("SM_MTX_Purchase");
        response.HandleClientModelUpdates(markQuestProgressAsViewed: false);
        // Taken over before the event below is posted, so that its observers can read the new
        // state.
        PlayerDataController.Instance.HandleUpdatedPlayerDataReceived(response.Player);
        if (this != null)
            GameObjectUtils.LazySetActive(m_PurchaseSparkle, true);
        // Runs even if this component is gone by then: the flag is released and the event still
        // posted, and just the sparkle is skipped.
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                m_Purchasing = false;
                if (this != null)
                    GameObjectUtils.LazySetActive(m_PurchaseSparkle, false);
                SecretMenuMultiCollectModalDismissed.Post();
            },
            SecondsOfSparkle);
    }
}
