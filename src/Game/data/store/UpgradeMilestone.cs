/*
 * Pairs a reward with the number of upgrades it takes, both fixed once parsed.
 */
namespace Marrowick.Game;

/// <summary>Reward for a number of upgrades in one venue.</summary>
public sealed class UpgradeMilestone(RewardForClient? reward, int upgradeRequired)
{
    public static readonly Func<DictParser, UpgradeMilestone> Parse = ParseImpl;

    public readonly RewardForClient? reward = reward;
    public readonly int upgradeRequired = upgradeRequired;

    /// <summary>
    /// The key is "upgradesRequired", unlike the field; a missing number becomes 0.
    /// </summary>
    private static UpgradeMilestone ParseImpl(DictParser parser) => new(
        parser.GetParsedObject("reward", RewardForClient.Parse),
        parser.GetOptInt("upgradesRequired", 0));
}
