namespace Marrowick.Game;

/// <summary>A reward of the pool from which the wheels are filled; it can also be had for tokens.</summary>
public sealed class GGWReward(DictParser parser) : ObjectWithIntId(parser.GetOptInt("id", 0))
{
    public static readonly Func<DictParser, GGWReward> Parse = parser => new(parser);

    public readonly int rewardTypeId = parser.GetInt("rewardTypeId");
    public readonly int exclusivity = parser.GetInt("exclusivity");

    /// <summary>In tokens.</summary>
    public readonly int cost = parser.GetInt("noOfTokens");
    public readonly int rewardId = parser.GetInt("rewardId");
    public readonly string[] tagStrings = parser.GetStringArray("tags");

    // The wheel's manager looks them up by their ids.
    public RewardForClient? reward;
    public GGWRewardType? rewardType;
    public Tag[] tags = [];
}
