/*
 * Posts the avatar's id and worn items. The items are copied when the request is built, so later
 * changes to the avatar do not alter that list.
 */
namespace Marrowick.Game;

/// <summary>Saves the heroine's outfit.</summary>
public sealed class AvatarUpdateRequest : HttpRequest
{
    public AvatarUpdateRequest(Avatar avatarState, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/avatar/update", false, onSuccess, onFailure, typeof(AvatarStateResponse))
    {
        AvatarState = avatarState;
        RequestParams["playerAvatar"] = new Dictionary<string, object>
        {
            ["id"] = avatarState.id, ["itemIds"] = avatarState.itemIds.ToList(),
        };
    }

    public Avatar AvatarState { get; }
}
