/*
 * Immutable data of one VIP level, filled by its parser at construction and identified by its id.
 */
namespace Marrowick.Game;

public sealed class VIPLevel(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, VIPLevel> Parse = parser => new(parser);

    public readonly int levelModifier = parser.GetInt("levelModifier");
    public readonly int energyCost = parser.GetInt("energyCost");
}
