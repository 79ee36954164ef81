namespace Marrowick.Game;

/// <summary>Reward that can appear on a prize wheel or be bought with tokens.</summary>
public sealed class GGWReward(DictParser parser) : ObjectWithIntId(parser.GetOptInt("id", 0))
{
    public static readonly Func<DictParser, GGWReward> Parse = parser => new(parser);

    public readonly int rewardTypeId = parser.GetInt("rewardTypeId");
    public readonly int exclusivity = parser.GetInt("exclusivity");

    /// <summary>Price in tokens.</summary>
    public readonly int cost = parser.GetInt("noOfTokens");
    public readonly int rewardId = parser.GetInt("rewardId");
    public readonly string[] tagStrings = parser.GetStringArray("tags");

    // Set by the wheel manager, which looks rewards up by id.
    public RewardForClient? reward;
    public GGWRewardType? rewardType;
    public Tag[] tags = [];
}
