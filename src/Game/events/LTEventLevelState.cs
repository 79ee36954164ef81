namespace Marrowick.Game;

public sealed class LTEventLevelState(DictParser parser)
{
    public static readonly Func<DictParser, LTEventLevelState> Parse = parser => new(parser);

    public readonly LevelPath levelPath = parser.GetParsedObject("id", LevelPath.Parse);
    public readonly string leaderboardShard = parser.GetOptString("leaderboard", "");
    public readonly int baseScore = parser.GetInt("baseScore");
    public readonly int scoreWithBonuses = parser.GetInt("score");

    /// <summary>Indexes of the goals reached. One is enough to pass.</summary>
    public readonly int[] winConditionsMet = parser.GetIntArray("winConditionsMet");

    /// <summary>One per star, or empty.</summary>
    public readonly RewardForClient?[] firstCompletionRewardsByStar =
        parser.GetParsedObjects("firstCompletionRewardsByStar", RewardForClient.Parse);

    public bool[] rewardsClaimed = parser.GetBoolArray("rewardsClaimed");

    /// <summary>Time when a milestone opens, after all earlier levels are done.</summary>
    public DateTime unlockTimeForMilestoneLevel =
        parser.GetOptDateTimeFromUnixTimeMs("unlockTimeForMilestoneLevel", DateTime.MinValue);

    /// <summary>Marks the rewards of all earned stars as claimed.</summary>
    public void UpdateRewardsClaimed()
    {
        if (rewardsClaimed.Length < winConditionsMet.Length)
            rewardsClaimed = new bool[winConditionsMet.Length];
        for (var i = 0; i < winConditionsMet.Length; i++)
            rewardsClaimed[i] = firstCompletionRewardsByStar.ElementAtOrDefault(i) is not null;
    }
}
