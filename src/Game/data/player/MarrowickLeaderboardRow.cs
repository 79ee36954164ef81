namespace Marrowick.Game;

public sealed class MarrowickLeaderboardRow(DictParser parser)
{
    public static readonly Func<DictParser, MarrowickLeaderboardRow> Parse = parser => new(parser);

    /// <summary>Starts at 1.</summary>
    public int rank = parser.GetInt("rank");
    public double score = parser.GetDouble("score");
    public readonly PlayerPublicData? player = parser.GetParsedObject("player", PlayerPublicData.Parse);

    public bool IsPlayerRow() => player is not null && player.id == LocalSaveManager.Instance.GetPlayerId();

    /// <summary>Whether this is somebody who stays ahead of the player with that score. As on the server, rivals lose ties.</summary>
    public bool IsAheadOf(double ownScore) => !IsPlayerRow() && score > ownScore;
}
