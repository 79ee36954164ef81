namespace Marrowick.Game;

/// <summary>Has a clip paid that was watched to its end. The server pays it once, however often this comes.</summary>
internal sealed class ClipFinishRequest : HttpRequest
{
    private const float LongestWait = 5;

    public ClipFinishRequest(string ticket, SuccessHandler onSuccess, FailureHandler onFailure)
        : base(
            HttpMethod.kPost, "game/ad/finish", true, onSuccess, onFailure, typeof(ClipFinishResponse),
            timeout: LongestWait) =>
        RequestParams["ticket"] = ticket;
}
