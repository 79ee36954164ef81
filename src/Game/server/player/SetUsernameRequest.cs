/*
 * Posts a username under the same key as SetDisplayNameRequest but to a different path; the answer
 * is parsed as PlayerCostsResponse.
 */
namespace Marrowick.Game;

public sealed class SetUsernameRequest : HttpRequest
{
    public readonly string Username;

    public SetUsernameRequest(string username, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/player/username/set", false, onSuccess, onFailure, typeof(PlayerCostsResponse))
    {
        Username = username;
        RequestParams["username"] = username;
    }
}
