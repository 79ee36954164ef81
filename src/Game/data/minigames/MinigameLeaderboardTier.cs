namespace Marrowick.Game;

/// <summary>The places of a leaderboard that earn the same reward.</summary>
public sealed class MinigameLeaderboardTier(DictParser parser)
{
    public static readonly Func<DictParser, MinigameLeaderboardTier> Parse = parser => new(parser);

    /// <summary>From 1.</summary>
    public readonly int tierId = parser.GetInt("tierId");

    /// <summary>The best place.</summary>
    public readonly int min = parser.GetInt("min");

    public readonly int max = parser.GetInt("max");
    public readonly int rewardId = parser.GetInt("rewardId");

    /// <summary>Under which the reward is claimed.</summary>
    public readonly int lbRewardId = parser.GetInt("lbRewardId");

    public RewardForClient? reward;

    public bool IsRewardSet { get; private set; }

    public void SetReward(RewardForClient? reward)
    {
        this.reward = reward;
        IsRewardSet = true;
    }

    /// <param name="fetch">Gets a reward's definition, now or later.</param>
    public void DoPostProcessing(Action<int, Action<RewardForClient?>>? fetch) => fetch?.Invoke(rewardId, SetReward);

    public override bool Equals(object? obj) => obj is MinigameLeaderboardTier other && Values == other.Values;

    public override int GetHashCode() => Values.GetHashCode();

    private (int, int, int, int) Values => (tierId, min, max, rewardId);
}
