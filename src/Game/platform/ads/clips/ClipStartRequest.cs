/*
 * Posts the type, placement and optional custom data of an ad; the answer may hold the ticket that
 * ClipFinishRequest later sends to claim the reward.
 */
namespace Marrowick.Game;

/// <summary>Asks whether watching a clip will be rewarded.</summary>
internal sealed class ClipStartRequest : HttpRequest
{
    public ClipStartRequest(
        string type, string placement, string? customData, SuccessHandler onSuccess, FailureHandler onFailure)
        : base(HttpMethod.kPost, "game/ad/start", true, onSuccess, onFailure, typeof(ClipStartResponse))
    {
        RequestParams["type"] = type;
        RequestParams["placement"] = placement;
        RequestParams["customData"] = customData;
    }
}
