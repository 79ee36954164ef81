namespace Marrowick.Game;

/// <summary>Begins a session. Without a player id the server makes a new player.</summary>
public sealed class LoginRequest : HttpRequest
{
    public LoginRequest(
        string playerId, ClientInfo clientInfo, bool forceSyncId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/player/login", false, onSuccess, onFailure, typeof(LoginResponse))
    {
        RequestParams["playerId"] = playerId;
        RequestParams["clientInfo"] = clientInfo.GetClientInfoParams();
        RequestParams["gameVersion"] = clientInfo.gameVersion;
        if (forceSyncId)
            RequestParams["forceSyncId"] = 1;
    }
}
