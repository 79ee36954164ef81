namespace Marrowick.Game;

/// <summary>One look of a place in town.</summary>
public sealed class MapItem(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<MapItemPostProcessContext>
{
    public static readonly Func<DictParser, MapItem> Parse = parser => new(parser);

    /// <summary>Within its group; the look that a place begins with is called "default".</summary>
    public readonly string name = parser.GetOptString("name", "");

    public readonly string locIdNameOverride = parser.GetOptString("locIdName", "");
    public readonly ItemQuantity[] cost = parser.GetParsedObjects("cost", ItemQuantity.Parse);

    /// <summary>The player may choose it.</summary>
    public readonly bool isPlayerSelectable = parser.GetOptBool("isPlayerSelectable", true);

    public readonly bool isFirstTimeFree = parser.GetOptBool("isFirstTimeFree", true);
    public readonly int[] mapCategoryIds = parser.GetIntArray("categories");
    public readonly MementoUnlockRequirement[] mementoUnlockRequirements =
        parser.GetParsedObjects("mementoUnlockRequirements", MementoUnlockRequirement.Parse);

    /// <summary>Those with dates limit when the look can be had.</summary>
    public readonly string[] tagIds = parser.GetTagIds();

    public readonly NIPMapPPGeneratorConfig? nipPPGeneratorConfig =
        parser.GetOptParsedObject("eventPointGenerator", NIPMapPPGeneratorConfig.Parse);
    public readonly int prerequisiteCharacterId = parser.GetInt("prerequisiteCharacterId");
    public readonly int prerequisiteCharacterLevel = parser.GetInt("prerequisiteCharacterLevel");
    public readonly int prerequisiteQuestId = parser.GetInt("prerequisiteQuestId");

    public MapItemGroup? mapItemGroup { get; private set; }

    public List<MapCategory> mapCategories { get; private set; } = [];

    public Tag[] tags { get; private set; } = [];

    public void DoPostProcessing(MapItemPostProcessContext context) { }
}
