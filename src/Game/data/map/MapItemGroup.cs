namespace Marrowick.Game;

/// <summary>A place in town that the player builds up; its items are its looks.</summary>
public sealed class MapItemGroup(DictParser parser)
    : ObjectWithIntId(parser.GetInt("id")), IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, MapItemGroup> Parse = parser => new(parser);

    public readonly string name = parser.GetOptString("name", "");
    public readonly Dictionary<int, MapItem> mapItems = parser.GetParsedObjectsWithIntId("items", MapItem.Parse);

    /// <summary>A place that must have been built up before.</summary>
    public readonly int unlockGroupId = parser.GetOptInt("prerequisiteGroupId", 0);

    public readonly int unlockVenueId = parser.GetOptInt("unlockVenueId", 0);
    public readonly int unlockChapterId = parser.GetOptInt("unlockChapterId", 0);
    public readonly int unlockLevelId = parser.GetOptInt("unlockLevelId", 0);
    public readonly int unlockQuestId = parser.GetOptInt("prerequisiteQuestId", 0);
    public readonly int unlockCharacterId = parser.GetOptInt("prerequisiteCharacterId", 0);
    public readonly int unlockCharacterLevel = parser.GetOptInt("prerequisiteCharacterLevel", 0);

    /// <summary>A limited event of which the player must have played a level.</summary>
    public readonly int unlockLTEventId = parser.GetOptInt("prerequisiteEventTemplateId", 0);

    public readonly ItemQuantity[] firstTimeBuyCost = parser.GetParsedObjects("firstTimeBuyCost", ItemQuantity.Parse);
    public readonly int firstTimeBuildSeconds = parser.GetOptInt("firstTimeBuildSeconds", 0);

    /// <summary>For ending the construction at once.</summary>
    public readonly ItemQuantity[] buildAccelerateCost =
        parser.GetParsedObjects("buildAccelerateCost", ItemQuantity.Parse);

    public void DoPostProcessing(StaticConfig staticConfig) =>
        ParseUtils.PostProcess(mapItems, new MapItemPostProcessContext(staticConfig, this));
}
