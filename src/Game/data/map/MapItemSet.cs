namespace Marrowick.Game;

/// <summary>Designs grouped in the town hall. Owning all of them earns a reward.</summary>
public sealed class MapItemSet(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, MapItemSet> Parse = parser => new(parser);

    public readonly string locIdName = parser.GetString("locIdName");
    public readonly int[] itemIds = parser.GetIntArray("items");
    public readonly int rewardId = parser.GetInt("rewardId");
}
