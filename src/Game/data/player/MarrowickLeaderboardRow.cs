namespace Marrowick.Game;

public sealed class MarrowickLeaderboardRow(DictParser parser)
{
    public static readonly Func<DictParser, MarrowickLeaderboardRow> Parse = parser => new(parser);

    public readonly int rank = parser.GetInt("rank");
    public readonly double score = parser.GetDouble("score");
    public readonly PlayerPublicData? player = parser.GetParsedObject("player", PlayerPublicData.Parse);

    public bool IsPlayerRow() => player is not null && player.id == LocalSaveManager.Instance.GetPlayerId();
}
