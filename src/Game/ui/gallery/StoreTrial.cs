/*
 * Shows store views from two sources. The hamper, the chest and the best offers first have the
 * store loaded again and act in its callback; everything else uses the fixed rewards in s_Rewards.
 * Enabled and Disabled attach and detach the purchasable views, while Started fills those of the
 * other views that are assigned and then loads the bundle slot.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>For developers: what the stores can show, also what nobody sells at the moment. The rows are made up.</summary>
public sealed class StoreTrial : Component
{
    /// <summary>
    /// Ids that Present looks for in the loaded store, so they must match packages there for a
    /// popup to open.
    /// </summary>
    private const int Hamper = 3401, Chest = 3202;

    /// <summary>
    /// Picked by index below: 0 is coins, 1 gold, 2 energy, 3 and 4 boosts. The odds rows also rely
    /// on this length.
    /// </summary>
    private static readonly ItemQuantity[] s_Rewards =
    [
        new(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kCoins, 250),
        new(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kGold, 5),
        new(AwardableItemType.Energy, (int)EnergyType.Standard, 10),
        new(AwardableItemType.Boost, 1, 2),
        new(AwardableItemType.Boost, 2, 1),
    ];

    /// <summary>One of something that the player has, and one of something that he lacks.</summary>
    [Authored] internal PurchasableView[] m_Purchasables = [];

    [Authored] internal GachaOddsItem[] m_Odds = [];
    [Authored] internal LootBoxCounter? m_Boxes;
    [Authored] internal AmazonRewardsOfferSlot? m_GiftCard;
    [Authored] internal StarsAutoUpdate? m_Stars;
    [Authored] internal SceneObject? m_BundlePlace;

    private static GlobalStoreManager Store => GlobalStoreManager.Instance;

    public void ShowHamper() => Present(Hamper);

    public void ShowChest() => Present(Chest);

    /// <summary>
    /// The offers are opened in the callback, after the forced refresh, and no tiles are passed
    /// along.
    /// </summary>
    public void ShowBestOffers() => Store.LoadGlobalStore(
        canFailSilently: true, _ => Store.OpenPriorityOffers(null, null), forceRefresh: true);

    /// <summary>The server sells no such thing, and the player hears of that.</summary>
    public void BuyMadeUp() => StorePackagePurchaser.DoPurchase(MakePackage(1, s_Rewards[2]), false, null);

    /// <summary>
    /// Position decides quality here: the coins get value 0 and the last boost 4.
    /// </summary>
    public void OpenBox() => SceneUtils.DisplayMysteryBoxModal(
        null, [.. s_Rewards.Select(static (item, i) => WithQuality(item, i))], null,
        bgType: MysteryBoxModal.BgType.Blue);

    public void BreakPig() => SceneUtils.DisplayPigOpenModal(StaticConfig.QualityType.kRare, s_Rewards, null);

    /// <summary>
    /// A slice of one entry, the 5 gold, because the upper bound is not included.
    /// </summary>
    public void BreakJar() => SceneUtils.DisplayVaultPigOpenModal(s_Rewards[1..2], null);

    protected override void Enabled()
    {
        // Pairs at most two views with the coins and the first boost; Zip ignores the rest.
        foreach (var (view, item) in m_Purchasables.Zip([s_Rewards[0], s_Rewards[3]]))
        {
            view.UpdatePackage(MakePackage(2, item));
            view.AddListener();
        }
    }

    protected override void Started()
    {
        // The first row shows a very small chance, 0.004, and the next ones 0.35 and 0.7. A sixth
        // row would read past the end of s_Rewards.
        foreach (var (i, odds) in m_Odds.Index())
            odds.Populate(s_Rewards[i], i == 0 ? 0.004f : i * 0.35f, null);
        // This view and the next two are optional, and each is skipped on its own if not assigned.
        if (m_Boxes != null)
            m_Boxes.UpdateValue(7);
        if (m_Stars != null)
            m_Stars.RefreshStarsByNumNeighborhoods(3);
        if (m_GiftCard != null)
            m_GiftCard.Populate(MakeGiftCard(), "heroAmazonMoments", null);
        ShowDynamicBundle();
    }

    protected override void Disabled()
    {
        foreach (var view in m_Purchasables)
            view.RemoveListener();
    }

    /// <summary>
    /// Loads the store anew and then searches it. The callback ignores its argument and reads the
    /// response from the store instead.
    /// </summary>
    private static void Present(int packageId) => Store.LoadGlobalStore(canFailSilently: true, _ =>
    {
        // If there is no response, the ?. skips the whole chain and package is null, just as when
        // no tile holds the id. Both cases end without a popup.
        var package = Store.CurrentGlobalStoreResponse?.Tiles
            .SelectMany(static tile => tile.packages)
            .FirstOrDefault(package => package.id == packageId);
        if (package is not null)
            IAPModalInstantiator.Show(package);
    }, forceRefresh: true);

    private static ItemQuantity WithQuality(ItemQuantity item, int quality)
    {
        // Works on a clone, because s_Rewards is shared with the other popups and must keep its
        // values.
        var made = item.Clone();
        made.quality = (StaticConfig.QualityType)quality;
        return made;
    }

    /// <summary>
    /// The span lets callers pass a single item or the whole table. Its items are copied into an
    /// array by a loop, since Array.ConvertAll takes arrays only.
    /// </summary>
    private static StorePackage MakePackage(int id, params ReadOnlySpan<ItemQuantity> items)
    {
        var contents = new RewardItemForClient[items.Length];
        for (var i = 0; i < items.Length; i++)
            contents[i] = new RewardItemForClient(
                items[i].quantity, StaticConfig.QualityType.kCommon, items[i].refId, items[i].type, percentChance: 1);
        // The name and badge are those of 3401 whatever the id is. More than one item makes it a
        // dynamic bundle, so id 3 with five rewards is one, and ids 1 and 2 with one item are not.
        return new StorePackage(id)
        {
            reward = new RewardForClient(id, "", "", contents, null, isLootTable: false),
            cost = [new ItemQuantity(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kGold, 1)],
            isHighlight = true,
            isDynamicBundle = items.Length > 1,
            locIdName = "package:3401:name",
            locIdDiscount = "package:3401:badge",
        };
    }

    /// <summary>
    /// The keys have to match what Parse looks up. 86,400,000 milliseconds put the end one day
    /// after the current server time.
    /// </summary>
    private static AmazonIncentivesHero MakeGiftCard() => AmazonIncentivesHero.Parse(new DictParser(
        new Dictionary<string, object?>
        {
            ["locIdTitle1"] = "package:3202:name",
            ["locIdTitle2"] = "package:3401:name",
            ["locIdTitle3"] = "package:3402:name",
            ["locIdDescription"] = "package:3401:desc",
            ["timeLimitEndDate"] = ServerTimeController.Instance.GetServerTimeMS() + 86_400_000,
            ["usdAmount"] = 5.0,
        },
        typeof(AmazonIncentivesHero)));

    /// <summary>One whose contents the server would choose for the player.</summary>
    private void ShowDynamicBundle() => DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
        new AssetPath("bundle_store_global_binding", "BundleSlotNEW"),
        (_, made) =>
        {
            // Tested in the callback because the place may be unassigned, or gone by the time
            // loading ends.
            if (made == null || m_BundlePlace == null)
                return;
            // The slot is put under its place first, without keeping its world position, and then
            // gets its offer.
            made.SetParent(m_BundlePlace, keepWorld: false);
            made.GetComponent<GlobalStoreSlot>()!.AddOffer(
                MakePackage(3, s_Rewards), GlobalStoreManager.Bundles, null);
        },
        instantiateIfPrefab: true);
}
