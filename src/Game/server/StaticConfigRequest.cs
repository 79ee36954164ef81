/*
 * Fetches the configuration by GET from a url that the caller supplies. Versions and platform go
 * along as request parameters, and the answer is parsed as a StaticConfigResponse.
 */
namespace Marrowick.Game;

/// <summary>Gets the configuration.</summary>
public sealed class StaticConfigRequest : HttpRequest
{
    public StaticConfigRequest(
        string url,
        string staticVersion,
        string gameVersion,
        string platform,
        SuccessHandler? onSuccess,
        FailureHandler? onFailure)
        : base(HttpMethod.kGet, url, false, onSuccess, onFailure, typeof(StaticConfigResponse))
    {
        RequestParams["staticVersion"] = staticVersion;
        RequestParams["gameVersion"] = gameVersion;
        RequestParams["platform"] = platform;
    }
}
