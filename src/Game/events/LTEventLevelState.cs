namespace Marrowick.Game;

public sealed class LTEventLevelState(DictParser parser)
{
    public static readonly Func<DictParser, LTEventLevelState> Parse = parser => new(parser);

    public readonly LevelPath levelPath = parser.GetParsedObject("id", LevelPath.Parse);
    public readonly string leaderboardShard = parser.GetOptString("leaderboard", "");
    public readonly int baseScore = parser.GetInt("baseScore");
    public readonly int scoreWithBonuses = parser.GetInt("score");

    /// <summary>Their indexes; one is enough to pass.</summary>
    public readonly int[] winConditionsMet = parser.GetIntArray("winConditionsMet");

    /// <summary>One for each star, or none.</summary>
    public readonly RewardForClient?[] firstCompletionRewardsByStar =
        parser.GetParsedObjects("firstCompletionRewardsByStar", RewardForClient.Parse);

    public bool[] rewardsClaimed = parser.GetBoolArray("rewardsClaimed");

    /// <summary>A milestone waits for it after all else is done.</summary>
    public DateTime unlockTimeForMilestoneLevel =
        parser.GetOptDateTimeFromUnixTimeMs("unlockTimeForMilestoneLevel", DateTime.MinValue);

    /// <summary>The player has got the rewards of the stars that he has.</summary>
    public void UpdateRewardsClaimed()
    {
        if (rewardsClaimed.Length < winConditionsMet.Length)
            rewardsClaimed = new bool[winConditionsMet.Length];
        for (var i = 0; i < winConditionsMet.Length; i++)
            rewardsClaimed[i] = firstCompletionRewardsByStar.ElementAtOrDefault(i) is not null;
    }
}
