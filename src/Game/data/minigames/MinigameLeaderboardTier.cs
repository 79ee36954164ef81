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
}
