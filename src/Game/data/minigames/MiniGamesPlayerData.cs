namespace Marrowick.Game;

/// <summary>Player's progress in mini-games, keyed by instance id.</summary>
public sealed class MiniGamesPlayerData(DictParser parser)
{
    public static readonly Func<DictParser, MiniGamesPlayerData> Parse = parser => new(parser);

    public readonly Dictionary<int, int> wins = parser.GetIntsWithIntId("wins");
    public readonly Dictionary<int, Score> cummulativeScores =
        parser.GetParsedObjectsWithIntId("cumulativeScores", Score.Parse);
    public readonly Dictionary<int, int[]> rewardClaimed = parser.GetIntArrayWithIntId("rewardClaimed");

    /// <summary>Whether the player has unlocked further plays.</summary>
    public readonly Dictionary<int, bool> playUnlocked = parser.GetBoolsWithIntId("playUnlocked");
}
