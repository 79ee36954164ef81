namespace Marrowick.Game;

/// <summary>How the player is doing in the mini-games; all tables go by their openings.</summary>
public sealed class MiniGamesPlayerData(DictParser parser)
{
    public static readonly Func<DictParser, MiniGamesPlayerData> Parse = parser => new(parser);

    public readonly Dictionary<int, int> wins = parser.GetIntsWithIntId("wins");
    public readonly Dictionary<int, Score> cummulativeScores =
        parser.GetParsedObjectsWithIntId("cumulativeScores", Score.Parse);
    public readonly Dictionary<int, int[]> rewardClaimed = parser.GetIntArrayWithIntId("rewardClaimed");

    /// <summary>The player has opened further play.</summary>
    public readonly Dictionary<int, bool> playUnlocked = parser.GetBoolsWithIntId("playUnlocked");
}
