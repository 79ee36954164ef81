/*
 * Fills store views with made-up rewards and packages instead of asking the server for them. If a
 * player is loaded, Enabled prepares the purchasable views, and Started fills the other views and
 * then loads the bundle slot; otherwise both return early. The public methods open single popups
 * and offers. The packages come from MakePackage, and their contents from the shared table
 * s_Rewards.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Developer scene: store views with sample data, including offers that are not sold at the moment.</summary>
public sealed class StoreSample : Component
{
    /// <summary>
    /// Milliseconds: 24 * 60 * 60 * 1000. It is added to server time, which has the same unit.
    /// </summary>
    private const long Day = 86_400_000;

    /// <summary>
    /// Entries are picked by index throughout the class, so a new order changes what the popups and
    /// views show: 0 is coins, 1 gold, 2 energy, 3 and 4 boosts.
    /// </summary>
    private static readonly ItemQuantity[] s_Rewards =
    [
        new(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kCoins, 250),
        new(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kGold, 5),
        new(AwardableItemType.Energy, (int)EnergyType.Standard, 10),
        new(AwardableItemType.Boost, 1, 2),
        new(AwardableItemType.Boost, 2, 1),
    ];

    /// <summary>One item that the player can afford and one that they cannot.</summary>
    [Authored] internal PurchasableView[] m_Purchasables = [];

    [Authored] internal GachaOddsItem[] m_Odds = [];
    [Authored] internal LootBoxCounter m_Boxes;
    [Authored] internal AmazonRewardsOfferSlot m_GiftCard;
    [Authored] internal StarsAutoUpdate m_Stars;
    [Authored] internal SceneObject m_BundlePlace;
    [Authored] internal GlobalStoreTimer m_BundleTimer;

    /// <summary>Icons of currencies need a logged-in player.</summary>
    private static bool HasPlayer => PlayerDataController.Instance.IsLoaded;

    /// <summary>
    /// The hamper holds 250 coins, 10 energy and 2 boosts. Layout and picture travel with the
    /// package as assets.
    /// </summary>
    public void ShowHamper() => IAPModalInstantiator.Show(MakePackage(
        3401, [s_Rewards[0], s_Rewards[2], s_Rewards[3]], Layout("HamperLayout"), Picture("goods-hamper-large")));

    /// <summary>The server sells this only on Saturdays.</summary>
    public void ShowBestOffers()
    {
        // The slot prefab is named in the package itself, beside the picture, and the tile is made
        // here, so the offer opens without a store response.
        var slot = new AssetInfo(0, "bundle_store_global_binding", "SaturdayCatchSlot", "prefab,priority");
        var catchOfTheDay = MakePackage(3402, [s_Rewards[0], s_Rewards[2]], slot, Picture("goods-fish-crate-large"));
        GlobalStoreManager.Instance.OpenPriorityOffers(
            [new GlobalStoreTile(1, GlobalStoreManager.Bundles, "", [catchOfTheDay], 0)], null);
    }

    /// <summary>Tries to buy an unknown package, to show the error message.</summary>
    public void BuyMadeUp() => StorePackagePurchaser.DoPurchase(MakePackage(1, [s_Rewards[2]]), false, null);

    /// <summary>
    /// The index becomes the quality, so the five rewards get the values 0 to 4.
    /// </summary>
    public void OpenBox() => SceneUtils.DisplayMysteryBoxModal(
        null, [.. s_Rewards.Select(static (item, i) => WithQuality(item, i))], null,
        bgType: MysteryBoxModal.BgType.Blue);

    public void BreakPig() => SceneUtils.DisplayPigOpenModal(StaticConfig.QualityType.kRare, s_Rewards, null);

    /// <summary>
    /// The end of a range is excluded, so 1..2 is the gold alone.
    /// </summary>
    public void BreakJar() => SceneUtils.DisplayVaultPigOpenModal(s_Rewards[1..2], null);

    protected override void Enabled()
    {
        if (!HasPlayer)
            return;
        // The first view gets the coins and the second the two boosts. Zip stops there, so further
        // views would get neither a package nor a listener.
        foreach (var (view, item) in m_Purchasables.Zip([s_Rewards[0], s_Rewards[3]]))
        {
            view.UpdatePackage(MakePackage(2, [item]));
            view.AddListener();
        }
    }

    protected override void Started()
    {
        if (!HasPlayer)
            return;
        // The gift card refers to a level in this venue.
        LevelSelectionController.Instance.SelectVenueById(1);
        // Row 0 gets 0.004, row 1 gets 0.35 and row 2 gets 0.7. There may be at most five rows,
        // since each takes the reward with its own index.
        foreach (var (i, odds) in m_Odds.Index())
            odds.Populate(s_Rewards[i], i == 0 ? 0.004f : i * 0.35f, null);
        m_Boxes.UpdateValue(7);
        m_Stars.RefreshStarsByNumNeighborhoods(3);
        m_GiftCard.Populate(MakeGiftCard(), "heroAmazonMoments", null);
        ShowDynamicBundle();
    }

    protected override void Disabled()
    {
        // Covers all views, also when Enabled returned early and added no listener.
        foreach (var view in m_Purchasables)
            view.RemoveListener();
    }

    private static AssetInfo Layout(string name) => new(0, "bundle_iap_modal", name, "prefab,iap_modal");

    private static AssetInfo Picture(string name) => new(0, "bundle_packages", name, "icon,default,large,nonstore");

    private static ItemQuantity WithQuality(ItemQuantity item, int quality)
    {
        // The clone takes the new quality, so that the shared entry in s_Rewards keeps its own for
        // other callers.
        var made = item.Clone();
        made.quality = (StaticConfig.QualityType)quality;
        return made;
    }

    /// <summary>
    /// The id also selects the texts: 3402 reads "package:3402:name", while the small ids 1 to 3
    /// borrow those of 3401. Badge and worth come from 3401 for every id.
    /// </summary>
    private static StorePackage MakePackage(int id, ItemQuantity[] items, params AssetInfo[] assets)
    {
        // The quality of an item is not carried over; each becomes common.
        var contents = Array.ConvertAll(items, static item => new RewardItemForClient(
            item.quantity, StaticConfig.QualityType.kCommon, item.refId, item.type, percentChance: 1));
        // A package counts as a dynamic bundle if it has several items and no assets. That holds
        // for id 3 with its five rewards, but not for the single items of 1 and 2, nor for the
        // hamper, which brings assets.
        return new StorePackage(id, assets)
        {
            reward = new RewardForClient(id, "", "", contents, null, isLootTable: false),
            cost = [new ItemQuantity(AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kGold, 8)],
            isHighlight = true,
            isPriorityOffer = true,
            isDynamicBundle = assets.Length == 0 && items.Length > 1,
            endDate = ServerTimeController.Instance.GetServerTimeMS() + Day,
            locIdName = $"package:{(id > 3 ? id : 3401)}:name",
            locIdDescription = $"package:{(id > 3 ? id : 3401)}:desc",
            locIdDiscount = "package:3401:badge",
            locIdOriginalPrice = "package:3401:worth",
        };
    }

    /// <summary>
    /// Built through Parse from a dictionary, so the keys must be spelled as the parser reads them.
    /// The offer ends one day after the current server time.
    /// </summary>
    private static AmazonIncentivesHero MakeGiftCard() => AmazonIncentivesHero.Parse(new DictParser(
        new Dictionary<string, object?>
        {
            ["locIdTitle1"] = "package:3202:name",
            ["locIdTitle2"] = "package:3401:name",
            ["locIdTitle3"] = "package:3402:name",
            ["locIdDescription"] = "package:3401:desc",
            ["timeLimitEndDate"] = ServerTimeController.Instance.GetServerTimeMS() + Day,
            ["usdAmount"] = 5.0,
        },
        typeof(AmazonIncentivesHero)));

    /// <summary>Shows a bundle whose contents the server normally chooses for each player.</summary>
    private void ShowDynamicBundle() => DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
        new AssetPath("bundle_store_global_binding", "BundleSlotNEW"),
        (_, made) =>
        {
            // Loading ends later, when this component may be gone, and it may also yield nothing.
            if (made == null || this == null)
                return;
            made.SetParent(m_BundlePlace, keepWorld: false);
            // Made once and used twice, so that the slot and the timer below share one end date.
            var package = MakePackage(3, s_Rewards);
            var slot = made.GetComponent<GlobalStoreSlot>()!;
            slot.AddOffer(package, GlobalStoreManager.Bundles, null);
            slot.ShowImmediately();
            m_BundleTimer.Populate(package.endDate);
        },
        instantiateIfPrefab: true);
}
