/*
 * Asks for one of the invited player's own rewards. The name of the enum value becomes the last
 * part of the path, so renaming a value changes the address that is called.
 */
namespace Marrowick.Game;

/// <summary>Collects the reward for having been invited.</summary>
public sealed class CollectInviteeRewardRequest(
    InviteAFriendHttpController.InviteeRewardType rewardType, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, $"game/referral/invitee/rewards/{rewardType}", false, onSuccess, onFailure,
        typeof(CollectRewardsResponse))
{
    public InviteAFriendHttpController.InviteeRewardType RewardType { get; } = rewardType;
}
