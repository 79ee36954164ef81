namespace Marrowick.Game;

/// <summary>Claims the reward for a completely watched clip. Repeated requests are paid only once.</summary>
internal sealed class ClipFinishRequest : HttpRequest
{
    private const float LongestWait = 5;

    public ClipFinishRequest(string ticket, SuccessHandler onSuccess, FailureHandler onFailure)
        : base(
            HttpMethod.kPost, "game/ad/finish", true, onSuccess, onFailure, typeof(ClipFinishResponse),
            timeout: LongestWait) =>
        RequestParams["ticket"] = ticket;
}
