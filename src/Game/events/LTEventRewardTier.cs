namespace Marrowick.Game;

/// <summary>Places of a leaderboard that earn the same reward.</summary>
public sealed class LTEventRewardTier(DictParser parser)
{
    public static readonly Func<DictParser, LTEventRewardTier> Parse = parser => new(parser);

    /// <summary>From 1.</summary>
    public readonly int id = parser.GetInt("id");

    public readonly int min = parser.GetInt("min");
    public readonly int max = parser.GetInt("max");
    public readonly RewardForClient? reward = parser.GetOptParsedObject("reward", RewardForClient.Parse);
}
