/*
 * Reads one totem boost from a parser, mostly at construction through field initialisers;
 * TotemBoostTypeUtils turns the type text into an enum value. The id is optional and falls back to
 * 0.
 */
namespace Marrowick.Game;

/// <summary>Boost that lasts for a limited time, over several levels.</summary>
public sealed class TotemBoost(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetOptInt("id", 0), parser.GetAssets())
{
    public static readonly Func<DictParser, TotemBoost> Parse = parser => new(parser);

    public readonly TotemBoostType type = parser.GetEnum("type", TotemBoostTypeUtils.Parse);
    public readonly int durationInMinutes = parser.GetInt("durationInMinutes");
    public readonly string nameLocId = parser.GetString("locIdName");
    public readonly string descLocId = parser.GetString("locIdDescription");
}
