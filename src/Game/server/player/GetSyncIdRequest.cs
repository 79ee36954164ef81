namespace Marrowick.Game;

/// <summary>Requests a code that transfers the game to another device.</summary>
public sealed class GetSyncIdRequest : HttpRequest
{
    public readonly string PlayerId;

    public GetSyncIdRequest(string playerId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/player/sync/code/get", false, onSuccess, onFailure, typeof(GetSyncIdResponse))
    {
        PlayerId = playerId;
        RequestParams["playerId"] = playerId;
    }
}
