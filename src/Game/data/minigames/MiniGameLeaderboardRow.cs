/*
 * Holds one entry of a mini-game leaderboard and tells whether it belongs to the local player.
 */
namespace Marrowick.Game;

public sealed class MiniGameLeaderboardRow(DictParser parser)
{
    public static readonly Func<DictParser, MiniGameLeaderboardRow> Parse = parser => new(parser);

    public readonly PlayerInfo? player = parser.GetParsedObject("player", PlayerInfo.Parse);
    public readonly int rank = parser.GetInt("rank");
    public readonly int score = parser.GetInt("score");

    /// <summary>
    /// False while no player id is saved or the row has no player, so two missing ids do not count
    /// as a match.
    /// </summary>
    public bool IsPlayerRow() =>
        LocalSaveManager.Instance.GetPlayerId() is { Length: > 0 } playerId && playerId == player?.id;

    public AssetInfo? GetPrizeRewardAsset() => MiniGamesUtil.GetPrizeRewardAsset(rank);
}
