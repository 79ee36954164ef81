/*
 * Describes one entry of a reward: what is given, how many, at which quality and with which
 * chances, optionally with a nested reward. ParseImpl and RewardForClient.Parse call each other,
 * so the nesting can have any depth. Fields are set once in the constructor, and names and
 * quantities are obtained by converting the entry to an ItemQuantity. HasUnreplacedItem walks two
 * such trees in parallel, pairing entries by type and refId.
 */
namespace Marrowick.Game;

public sealed class RewardItemForClient
{
    public static readonly Func<DictParser, RewardItemForClient> Parse = ParseImpl;

    public readonly int maxRollsGuarantee;
    public readonly StaticConfig.QualityType quality;
    public readonly int quantity;
    public readonly int refId;
    public readonly ItemQuantity.UpgradeItem? upgradeItem;
    public readonly AwardableItemType type;
    public readonly float percentChance;
    public readonly float weightIncreaseCap;
    public readonly float weightIncreaseOnFail;
    public readonly RewardForClient? nestedReward;
    public readonly Dictionary<string, object?>? jsonData;

    public RewardItemForClient(
        int quantity,
        StaticConfig.QualityType quality,
        int refId,
        AwardableItemType type,
        int maxRollsGuarantee = 0,
        RewardForClient? nestedReward = null,
        ItemQuantity.UpgradeItem? upgradeItem = null,
        float percentChance = 0,
        float weightIncreaseCap = 0,
        float weightIncreaseOnFail = 0,
        Dictionary<string, object?>? jsonData = null)
    {
        this.quantity = quantity;
        this.quality = quality;
        this.refId = refId;
        this.type = type;
        this.maxRollsGuarantee = maxRollsGuarantee;
        this.nestedReward = nestedReward;
        this.upgradeItem = upgradeItem;
        this.percentChance = percentChance;
        this.weightIncreaseCap = weightIncreaseCap;
        this.weightIncreaseOnFail = weightIncreaseOnFail;
        this.jsonData = jsonData;
    }

    /// <summary>
    /// Accepts two spellings per quality and matches case exactly: "rare" and "kRare" give kRare,
    /// but "Rare" gives kUndefined.
    /// </summary>
    public static StaticConfig.QualityType ParseQualityType(string text) => text switch
    {
        "common" or "kCommon" => StaticConfig.QualityType.kCommon,
        "uncommon" or "kUncommon" => StaticConfig.QualityType.kUncommon,
        "rare" or "kRare" => StaticConfig.QualityType.kRare,
        "epic" or "kEpic" => StaticConfig.QualityType.kEpic,
        _ => StaticConfig.QualityType.kUndefined,
    };

    /// <summary>
    /// Builds a new object on each call from type, refId, quantity, upgrade target and quality.
    /// Chances, nested reward and jsonData are not carried over.
    /// </summary>
    public ItemQuantity GetItemQuantity() => new(type, refId, quantity, upgradeItem) { quality = quality };

    public string? GetItemName(bool displayQuantity) => GetItemQuantity().GetName(displayQuantity);

    public bool GetJSONData(string key, out int value) => ItemQuantity.GetJSONData(jsonData, key, out value);

    /// <summary>
    /// Returns whether the item is still the original one. For nested rewards, the last matching pair of items decides.
    /// </summary>
    public bool HasUnreplacedItem(RewardItemForClient unreplaced)
    {
        // A plain item is settled by type and refId alone, so a changed quantity or quality still
        // counts as unreplaced.
        if (nestedReward is null)
            return IsOfSameKind(unreplaced);
        // Stays false when no pair matches, also when the other item has no nested reward.
        var isUnreplaced = false;
        foreach (var old in unreplaced.nestedReward?.contents ?? [])
        {
            // Entries without a counterpart leave the result as it is. With plain entries A, B
            // against old A, C, the pair of A sets true and C matches nothing, so the result is
            // true.
            foreach (var current in nestedReward.contents.Where(item => item.IsOfSameKind(old)))
                isUnreplaced = current.HasUnreplacedItem(old);
        }
        return isUnreplaced;
    }

    /// <summary>Ignores upgrade target, nested reward and data.</summary>
    public override bool Equals(object? obj) =>
        obj is RewardItemForClient other
        && IsOfSameKind(other)
        && quantity == other.quantity
        && quality == other.quality
        && maxRollsGuarantee == other.maxRollsGuarantee
        && percentChance == other.percentChance
        && weightIncreaseCap == other.weightIncreaseCap
        && weightIncreaseOnFail == other.weightIncreaseOnFail;

    /// <summary>
    /// Uses four of the values compared in Equals, so equal items share a hash; items that differ
    /// only in their chances collide.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(type, refId, quantity, quality);

    public override string ToString() => $"RewardForClient({quantity} of {type}, refId:{refId})";

    /// <summary>
    /// Shared by Equals and HasUnreplacedItem, so a change here alters both equality and the
    /// detection of replaced items.
    /// </summary>
    private bool IsOfSameKind(RewardItemForClient other) => type == other.type && refId == other.refId;

    private static RewardItemForClient ParseImpl(DictParser parser)
    {
        // Null when the entry has no nested reward, which ends the recursion between the two
        // parsers.
        var nested = parser.GetOptDict("nestedReward", null);
        // The value of "data" is a string that itself contains JSON, hence the second parse. The
        // result serves twice: as the source of upgradeItem, if it has members, and unchanged as
        // jsonData.
        var data = Json.ParseObject(parser.GetOptString("data", ""));
        // Quantity, quality, refId, type and percentChance are read without a fallback value,
        // whereas maxRollsGuarantee and the two weights become 0 when missing.
        return new RewardItemForClient(
            parser.GetInt("quantity"),
            ParseQualityType(parser.GetString("quality")),
            parser.GetInt("refId"),
            AwardableItemTypeUtils.ParseFromString(parser.GetString("type")),
            parser.GetOptInt("maxRollsGuarantee", 0),
            nested is null ? null : RewardForClient.Parse(new DictParser(nested, "RewardItemForClient.nestedReward")),
            data is not { Count: > 0 }
                ? null
                : ItemQuantity.UpgradeItem.Parse(new DictParser(data, "RewardItemForClient.data")),
            parser.GetFloat("percentChance"),
            parser.GetOptFloat("weightIncreaseCap", 0),
            parser.GetOptFloat("weightIncreaseOnFail", 0),
            data);
    }
}
