/*
 * Holds one store offer as read from a parsed record, and the few flags that can change while the
 * game runs. ParseImpl fills the init-only properties once; afterwards the dates, purchased,
 * isSuperChefSkinPackage and, through SetHidden and SetDoNotShow, the two visibility flags can
 * still be changed on the same instance. WithEndDate builds a second object that shares the reward
 * and the arrays with the first. Identity is the id alone, so a copy and its source count as the
 * same offer.
 */
namespace Marrowick.Game;

/// <summary>Offer in the store: a reward with its price, availability and appearance.</summary>
public sealed partial class StorePackage(int id, AssetInfo[]? assets = null) : ObjectWithIntIdAssets(id, assets)
{
    /// <summary>
    /// Passed as a delegate to parser methods, as VenueStoreRecommendedItem does to read a nested
    /// package.
    /// </summary>
    public static readonly Func<DictParser, StorePackage> Parse = ParseImpl;

    /// <summary>
    /// Can be null, so callers test it by pattern, as StorePackageUtils.GetFirstRewardQuantity
    /// does.
    /// </summary>
    public RewardForClient? reward { get; init; }

    /// <summary>Regular price.</summary>
    public ItemQuantity[] cost { get; init; } = [];

    /// <summary>
    /// In minutes, unlike startDate and endDate, which are in milliseconds; convert before adding
    /// it to them.
    /// </summary>
    public int durationInMinutes { get; init; }

    /// <summary>Server milliseconds, like the end; 0 when missing.</summary>
    public long startDate { get; set; }

    /// <summary>
    /// Setting it changes this instance for everyone who holds it; WithEndDate leaves the instance
    /// alone and returns another.
    /// </summary>
    public long endDate { get; set; }

    public string locIdName { get; init; } = "";

    /// <summary>Some tables contain a pair of quotation marks for an empty text.</summary>
    public string locIdDescription { get; init => field = value == "\"\"" ? "" : value; } = "";

    /// <summary>Possible contents when the reward is a loot table.</summary>
    public StoreLoot[] loot { get; init; } = [];

    /// <summary>Position in the list of offers.</summary>
    public int order { get; init; }

    /// <summary>
    /// Starts with the record's "isPurchased" and can be changed later from within the assembly.
    /// </summary>
    public bool purchased { get; internal set; }

    public string quality { get; init; } = "";

    /// <summary>
    /// A currently valid sale with a price of its own takes precedence over cost in
    /// StorePackageUtils.GetCostComponents.
    /// </summary>
    public Sale[] sales { get; init; } = [];

    public bool singleUse { get; init; }

    public bool special { get; init; }

    public bool isHighlight { get; init; }

    /// <summary>
    /// Starts with the record's value, and WithEndDate carries the current one over to the copy.
    /// </summary>
    public bool hide { get; private set; }

    public bool isPriorityOffer { get; init; }

    public string cardTint { get; init; } = "";

    public string saleBadgeTint { get; init; } = "";

    public string bannerTint { get; init; } = "";

    public string locIdDiscount { get; init; } = "";

    public string locIdOriginalPrice { get; init; } = "";

    /// <summary>Limits for showing the offer automatically: number per day, and intervals.</summary>
    public int maxAutoPopsPerDay { get; init; }

    public int autoPopCooldownInMinutes { get; init; }

    /// <summary>
    /// -1 when the record names no venue, so test for that before a lookup.
    /// </summary>
    public int restaurantRowVenueId { get; init; } = -1;

    public bool isDynamicBundle { get; init; }

    /// <summary>
    /// -1 when missing, as for the venue id.
    /// </summary>
    public int dynamicScheduleId { get; init; } = -1;

    /// <summary>Whether it has its own window, which can open automatically.</summary>
    public bool isModalIap => GetPrefab("iap_modal") is not null;

    /// <summary>
    /// Not read from the record: false after parsing, and false again in a copy made by
    /// WithEndDate.
    /// </summary>
    public bool doNotShow { get; private set; }

    /// <summary>Whether it sells a skin of the helper chef. Set by the skin's record.</summary>
    public bool isSuperChefSkinPackage { get; set; }

    /// <summary>Returns a copy with another end date, without badges, tints and automatic display.</summary>
    public StorePackage WithEndDate(long newEndDate) => new(id, assets)
    {
        reward = reward, cost = cost, durationInMinutes = durationInMinutes, endDate = newEndDate, locIdName = locIdName,
        locIdDescription = locIdDescription, loot = loot, order = order, purchased = purchased, quality = quality,
        sales = sales, singleUse = singleUse, special = special, isHighlight = isHighlight, startDate = startDate,
        hide = hide,
    };

    public void SetHidden(bool isHidden) => hide = isHidden;

    public void SetDoNotShow(bool isNotShown) => doNotShow = isNotShown;

    /// <summary>
    /// Compares ids and nothing else. Package 7 and its copy with a later end date are equal, so a
    /// set keeps just one of them, and a change of price or date cannot be detected this way.
    /// </summary>
    public override bool Equals(object? obj) => obj is StorePackage other && id == other.id;

    /// <summary>
    /// Must stay based on the same value as Equals; the id cannot change, so the hash is stable
    /// while the package is a key.
    /// </summary>
    public override int GetHashCode() => id;

    public override string ToString() =>
        $"StorePackage(id={id}, reward={reward}, cost={string.Join(", ", cost.AsEnumerable())})";

    /// <summary>
    /// Reads the id without a fallback, while missing optional fields get the default given here.
    /// Several keys differ from their properties: "isPurchased", "isSingleUse", "isSpecial",
    /// "isPriority" and "dynamicBundle". Renaming a property therefore must not change its key.
    /// </summary>
    private static StorePackage ParseImpl(DictParser parser) =>
        new(parser.GetInt("id"), parser.GetParsedObjects("assets", AssetInfo.Parse))
        {
            reward = parser.GetOptParsedObject("reward", RewardForClient.Parse),
            cost = parser.GetParsedObjects("cost", ItemQuantity.Parse),
            durationInMinutes = parser.GetOptInt("durationInMinutes", 0),
            endDate = parser.GetOptLong("endDate", 0),
            locIdName = parser.GetOptString("locIdName", ""),
            locIdDescription = parser.GetOptString("locIdDescription", ""),
            loot = parser.GetParsedObjects("loot", StoreLoot.Parse),
            order = parser.GetOptInt("order", 0),
            purchased = parser.GetOptBool("isPurchased", false),
            quality = parser.GetOptString("quality", ""),
            sales = parser.GetParsedObjects("sales", Sale.Parse),
            singleUse = parser.GetOptBool("isSingleUse", false),
            special = parser.GetOptBool("isSpecial", false),
            isHighlight = parser.GetOptBool("isHighlight", false),
            startDate = parser.GetOptLong("startDate", 0),
            hide = parser.GetOptBool("hide", false),
            isPriorityOffer = parser.GetOptBool("isPriority", false),
            cardTint = parser.GetOptString("cardTint", ""),
            saleBadgeTint = parser.GetOptString("saleBadgeTint", ""),
            bannerTint = parser.GetOptString("bannerTint", ""),
            locIdDiscount = parser.GetOptString("locIdDiscount", ""),
            locIdOriginalPrice = parser.GetOptString("locIdOriginalPrice", ""),
            maxAutoPopsPerDay = parser.GetOptInt("maxAutoPopsPerDay", 0),
            autoPopCooldownInMinutes = parser.GetOptInt("autoPopCooldownInMinutes", 0),
            restaurantRowVenueId = parser.GetOptInt("restaurantRowVenueId", -1),
            isDynamicBundle = parser.GetOptBool("dynamicBundle", false),
            dynamicScheduleId = parser.GetOptInt("dynamicScheduleId", -1),
        };
}
