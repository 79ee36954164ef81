/*
 * Builds an avatar item from configuration in two steps. The constructor reads plain values and
 * ids from the parser. DoPostProcessing then resolves those ids against the StaticConfig, so the
 * sets, categories and tags have to be in place there first. Until it runs, categoryType is Torso,
 * the enum's zero value, and tags is empty.
 */
namespace Marrowick.Game;

/// <summary>Outfit or accessory for the heroine.</summary>
public sealed partial class AvatarItem(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, AvatarItem> Parse = parser => new(parser);

    /// <summary>Id of the set, or 0 for none.</summary>
    public readonly int setId = parser.GetOptInt("setId", 0);
    public readonly int categoryId = parser.GetInt("categoryId");
    public readonly string name = parser.GetString("name");
    public readonly string locIdName = parser.GetString("locIdName");
    public readonly string locIdDescription = parser.GetString("locIdDescription");
    public readonly bool featured = parser.GetOptBool("featured", false);
    public readonly string locIdFeatureBanner = parser.GetOptString("locIdFeatureBanner", "");
    public readonly string featureDeepLink = parser.GetOptString("featureDeepLink", "");
    public readonly int sortOrder = parser.GetOptInt("order", 0);
    public readonly Rarity rarity = RarityUtils.Parse(parser.GetOptString("rarity", ""));
    public readonly ItemQuantity[] costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
    public readonly bool hideIfNotOwned = parser.GetOptBool("hideIfNotOwned", false);
    public readonly string[] tagIds = parser.GetTagIds();

    public CategoryType categoryType { get; private set; }
    public Tag[] tags { get; private set; } = [];

    public void DoPostProcessing(StaticConfig staticConfig)
    {
        // An item whose setId has no entry joins no set. AddItemToSet skips an item it already
        // holds, so a repeated run does not list it twice.
        if (staticConfig.avatarSets.TryGetValue(setId, out var set))
            set.AddItemToSet(this);
        // Goes by the category's name, not its id. A missing category or any other name keeps the
        // current value, which is Torso on the first run.
        categoryType = staticConfig.avatarItemCategories.GetValueOrDefault(categoryId)?.name switch
        {
            "accessories" => CategoryType.Accessory,
            "tops" or "bottoms" => CategoryType.Torso,
            _ => categoryType,
        };
        tags = staticConfig.GetTags(tagIds);
    }
}
