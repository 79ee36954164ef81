namespace Marrowick.Game;

/// <summary>Loyalty levels of a venue's characters. The server wraps them in a member "1".</summary>
public sealed class WrappedPlayerUpgradeDict(DictParser parser)
    : ObjectWithIntIdLevel(parser.GetOptInt("id", 0), parser.GetOptInt("level", 0))
{
    public static readonly Func<DictParser, WrappedPlayerUpgradeDict> Parse = parser => new(parser);

    public readonly Dictionary<int, PlayerUpgrade> m_PlayerUpgradeDict =
        parser.GetParsedObjectsWithIntId("1", PlayerUpgrade.Parse);
}
