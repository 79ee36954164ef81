namespace Marrowick.Game;

/// <summary>Asks how far the player is at the VIP table.</summary>
public sealed class VIPGetSessionRequest : HttpRequest
{
    /// <summary>The player knows how his last shift has ended.</summary>
    public readonly bool clean;

    public VIPGetSessionRequest(bool clean, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/vip", false, onSuccess, onFailure, typeof(VIPGetSessionResponse))
    {
        this.clean = clean;
        RequestParams["clean"] = clean;
    }
}
