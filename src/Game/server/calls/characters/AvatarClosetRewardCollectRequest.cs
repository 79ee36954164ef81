/*
 * Posts the id of the avatar set whose reward is claimed and keeps it readable for handlers. The
 * answer, an AvatarClosetRewardCollectResponse, brings the rewards and the closet.
 */
namespace Marrowick.Game;

/// <summary>Claims the reward for a complete set of avatar items.</summary>
public sealed class AvatarClosetRewardCollectRequest : HttpRequest
{
    public AvatarClosetRewardCollectRequest(int avatarSetId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/avatar/closet/reward/collect", false, onSuccess, onFailure,
            typeof(AvatarClosetRewardCollectResponse))
    {
        AvatarSetId = avatarSetId;
        RequestParams["avatarSetId"] = avatarSetId;
    }

    public int AvatarSetId { get; }
}
