namespace Marrowick.Game;

/// <summary>Tells by which token messages find this device.</summary>
public sealed class PushTokenUpdateRequest : HttpRequest
{
    public PushTokenUpdateRequest(string pushToken, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/player/pushtoken/update", false, onSuccess, onFailure, typeof(BaseSuccessResponse)) =>
        RequestParams["pushToken"] = pushToken;
}
