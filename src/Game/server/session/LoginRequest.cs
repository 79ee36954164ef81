namespace Marrowick.Game;

/// <summary>Begins a session. Without a player id the server makes a new player.</summary>
public sealed class LoginRequest : HttpRequest
{
    private const string GameVersion = "0.0.1";

    public LoginRequest(string playerId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/player/login", false, onSuccess, onFailure, typeof(LoginResponse))
    {
        RequestParams["playerId"] = playerId;
        RequestParams["clientInfo"] = new ClientInfo().GetClientInfoParams();
        RequestParams["gameVersion"] = GameVersion;
    }
}
