namespace Marrowick.Game;

/// <summary>A heading of the town's catalogue, or one below it.</summary>
public sealed class MapCategory(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, MapCategory> Parse = parser => new(parser);

    /// <summary>0 for a heading at the top.</summary>
    public readonly int parentCategoryId = parser.GetOptInt("parentId", 0);

    public readonly string locIdName = parser.GetOptString("locIdName", "");
    public readonly int order = parser.GetOptInt("order", 0);

    /// <summary>The limited event that it belongs to, 0 for none.</summary>
    public readonly int eventId = parser.GetOptInt("eventTemplateId", 0);

    public readonly bool showInMapCatalog = parser.GetOptBool("showInMapCatalog", true);
    public readonly string[] tagIds = parser.GetTagIds();

    public MapCategory? parentCategory { get; private set; }

    public List<MapCategory> childCategories { get; } = [];

    public List<MapItem> mapItems { get; } = [];

    public LTEvent? ltEvent { get; private set; }

    public Tag[] tags { get; private set; } = [];

    public void DoPostProcessing(StaticConfig staticConfig) { }
}
