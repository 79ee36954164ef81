/*
 * Copies its arguments into the request parameters under the same short names, passes no handlers,
 * and is allowed to fail silently, so callers learn nothing of the outcome.
 */
namespace Marrowick.Game;

/// <summary>Reports a metrics event. The response is ignored.</summary>
public sealed class PassthroughMetricsRequest : HttpRequest
{
    public PassthroughMetricsRequest(
        string st1,
        string st2,
        string st3,
        string n,
        string v,
        string l,
        IReadOnlyDictionary<string, object?>? parameters)
        : base(HttpMethod.kPost, "game/player/metrics/event", true, null, null, typeof(BaseSuccessResponse))
    {
        RequestParams["st1"] = st1;
        RequestParams["st2"] = st2;
        RequestParams["st3"] = st3;
        RequestParams["n"] = n;
        RequestParams["v"] = v;
        RequestParams["l"] = l;
        // The entry is written even when null, so the key is present either way.
        RequestParams["parameters"] = parameters;
    }
}
