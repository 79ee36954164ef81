/*
 * Gives claimed game rewards a response type of their own, with the behaviour of
 * CollectRewardsResponse unchanged.
 */
namespace Marrowick.Game;

public sealed class GameRewardClaimResponse : CollectRewardsResponse;
