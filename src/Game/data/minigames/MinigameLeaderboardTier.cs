namespace Marrowick.Game;

/// <summary>Ranks of a leaderboard that earn the same reward.</summary>
public sealed class MinigameLeaderboardTier(DictParser parser)
{
    public static readonly Func<DictParser, MinigameLeaderboardTier> Parse = parser => new(parser);

    /// <summary>Starts at 1.</summary>
    public readonly int tierId = parser.GetInt("tierId");

    /// <summary>Best rank of the tier.</summary>
    public readonly int min = parser.GetInt("min");

    public readonly int max = parser.GetInt("max");
    public readonly int rewardId = parser.GetInt("rewardId");

    /// <summary>Id for claiming the reward.</summary>
    public readonly int lbRewardId = parser.GetInt("lbRewardId");

    public RewardForClient? reward;

    public bool IsRewardSet { get; private set; }

    public void SetReward(RewardForClient? reward)
    {
        this.reward = reward;
        IsRewardSet = true;
    }

    /// <param name="fetch">Loads a reward's definition, possibly asynchronously.</param>
    public void DoPostProcessing(Action<int, Action<RewardForClient?>>? fetch) => fetch?.Invoke(rewardId, SetReward);

    public override bool Equals(object? obj) => obj is MinigameLeaderboardTier other && Values == other.Values;

    public override int GetHashCode() => Values.GetHashCode();

    private (int, int, int, int) Values => (tierId, min, max, rewardId);
}
