namespace Marrowick.Game;

/// <summary>What the player has made of a place in town. Times are Unix milliseconds, 0 for none.</summary>
public sealed class MapItemGroupState(DictParser parser) : ObjectWithIntId(parser.GetInt("group"))
{
    public static readonly Func<DictParser, MapItemGroupState> Parse = parser => new(parser);

    public int[] ownedMapItemIds = parser.GetIntArray("owned");

    /// <summary>The look that shows now.</summary>
    public int equippedMapItemId = parser.GetOptInt("state", 0);

    public long lastChangedTime = parser.GetOptLong("lastChangedTime", 0);
    public long buildStartTime = parser.GetOptLong("buildStartTime", 0);
    public long buildEndTime = parser.GetOptLong("buildEndTime", 0);
    public NIPMapPPGeneratorState? nipPPGeneratorState =
        parser.GetOptParsedObject("nipEventPointGenerator", NIPMapPPGeneratorState.Parse, null);

    public int groupId => id;
}
