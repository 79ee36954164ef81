namespace Marrowick.Game;

/// <summary>Starts a session. Without a player id the server creates a new player.</summary>
public sealed class LoginRequest : HttpRequest
{
    private const string GameVersion = "0.0.1";

    public readonly string PlayerId;

    /// <summary>Code of a game on another device; empty for a normal login.</summary>
    public readonly string SyncId;

    public LoginRequest(
        string playerId,
        SuccessHandler? onSuccess,
        FailureHandler? onFailure,
        string syncId = "",
        bool forceSyncId = false)
        : base(HttpMethod.kPost, "game/player/login", false, onSuccess, onFailure, typeof(LoginResponse))
    {
        (PlayerId, SyncId) = (playerId, syncId);
        RequestParams["playerId"] = playerId;
        RequestParams["clientInfo"] = new ClientInfo(syncId).GetClientInfoParams();
        RequestParams["gameVersion"] = GameVersion;
        if (forceSyncId)
            RequestParams["forceSyncId"] = 1;
    }
}
