/*
 * Describes one reward band of a leaderboard, read from parsed data and compared by its contents
 * instead of by reference.
 */
namespace Marrowick.Game;

/// <summary>Range of leaderboard places that earn the same reward.</summary>
public sealed class LTEventRewardTier(DictParser parser)
{
    public static readonly Func<DictParser, LTEventRewardTier> Parse = parser => new(parser);

    /// <summary>From 1; 0 is the grand prize.</summary>
    public readonly int id = parser.GetInt("id");

    public readonly int min = parser.GetInt("min");
    public readonly int max = parser.GetInt("max");
    public readonly RewardForClient? reward = parser.GetOptParsedObject("reward", RewardForClient.Parse);

    public override bool Equals(object? obj) =>
        obj is LTEventRewardTier other
        && (id, min, max) == (other.id, other.min, other.max)
        && Equals(reward, other.reward);

    /// <summary>
    /// Leaves out the reward, which still keeps equal tiers on equal hashes. Tiers that differ only
    /// in reward share a hash and are told apart by Equals.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(id, min, max);
}
