namespace Marrowick.Game;

/// <summary>The loyalty levels of a venue's characters. The server puts them under a key "1".</summary>
public sealed class WrappedPlayerUpgradeDict(DictParser parser)
    : ObjectWithIntIdLevel(parser.GetOptInt("id", 0), parser.GetOptInt("level", 0))
{
    public static readonly Func<DictParser, WrappedPlayerUpgradeDict> Parse = parser => new(parser);

    public readonly Dictionary<int, PlayerUpgrade> m_PlayerUpgradeDict =
        parser.GetParsedObjectsWithIntId("1", PlayerUpgrade.Parse);
}
