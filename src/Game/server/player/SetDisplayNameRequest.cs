/*
 * Posts a display name under the key "username", not "displayName", and keeps it readable for
 * handlers; the answer is parsed as PlayerCostsResponse.
 */
namespace Marrowick.Game;

public sealed class SetDisplayNameRequest : HttpRequest
{
    public readonly string DisplayName;

    public SetDisplayNameRequest(string displayName, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/player/displayname/set", false, onSuccess, onFailure, typeof(PlayerCostsResponse))
    {
        DisplayName = displayName;
        RequestParams["username"] = displayName;
    }
}
