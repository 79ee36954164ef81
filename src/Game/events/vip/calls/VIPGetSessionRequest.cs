namespace Marrowick.Game;

/// <summary>Requests the player's progress at the VIP table.</summary>
public sealed class VIPGetSessionRequest : HttpRequest
{
    /// <summary>Whether the player has seen the result of the last shift.</summary>
    public readonly bool clean;

    public VIPGetSessionRequest(bool clean, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/vip", false, onSuccess, onFailure, typeof(VIPGetSessionResponse))
    {
        this.clean = clean;
        RequestParams["clean"] = clean;
    }
}
