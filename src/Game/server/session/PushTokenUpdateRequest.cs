/*
 * Posts the token as the "pushToken" parameter; PushTokenHttpController queues it through
 * SessionManager.ApiRequest with null for both handlers.
 */
namespace Marrowick.Game;

/// <summary>Registers the device's push token.</summary>
public sealed class PushTokenUpdateRequest : HttpRequest
{
    public PushTokenUpdateRequest(string pushToken, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/player/pushtoken/update", false, onSuccess, onFailure, typeof(BaseSuccessResponse)) =>
        RequestParams["pushToken"] = pushToken;
}
