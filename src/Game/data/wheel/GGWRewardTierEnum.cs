/*
 * Tiers that GGWRewardTier parses from the name of a tier.
 */
namespace Marrowick.Game;

public enum GGWRewardTierEnum
{
    Jackpot,
    Common,
}
