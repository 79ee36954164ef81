namespace Marrowick.Game;

/// <summary>A boost that lasts over several levels, for a time.</summary>
public sealed class TotemBoost(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetOptInt("id", 0), parser.GetAssets())
{
    public static readonly Func<DictParser, TotemBoost> Parse = parser => new(parser);

    public readonly TotemBoostType type = parser.GetEnum("type", TotemBoostTypeUtils.Parse);
    public readonly int durationInMinutes = parser.GetInt("durationInMinutes");
    public readonly string nameLocId = parser.GetString("locIdName");
    public readonly string descLocId = parser.GetString("locIdDescription");
}
