/*
 * Fetches the configuration from the URL that the caller supplies and names StaticConfigResponse
 * as the type that parses the answer. Versions and platform are added as request parameters.
 */
namespace Marrowick.Game;

/// <summary>Downloads the configuration.</summary>
public sealed class StaticConfigRequest : FileRequest
{
    public StaticConfigRequest(
        string url,
        string staticVersion,
        string gameVersion,
        string platform,
        SuccessHandler? onSuccess,
        FailureHandler? onFailure)
        : base(url, onSuccess, onFailure, typeof(StaticConfigResponse))
    {
        RequestParams["staticVersion"] = staticVersion;
        RequestParams["gameVersion"] = gameVersion;
        RequestParams["platform"] = platform;
    }
}
