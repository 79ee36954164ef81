namespace Marrowick.Game;

/// <summary>Downloads a file from a URL that the server has provided.</summary>
public abstract class FileRequest(
    string url,
    SuccessHandler? onSuccess,
    FailureHandler? onFailure,
    Type responseType,
    PayloadFormat payloadFormat = PayloadFormat.kUnspecified)
    : HttpRequest(HttpMethod.kGet, GetPath(url), false, onSuccess, onFailure, responseType, payloadFormat)
{
    private const string Root = "game/";

    /// <summary>Makes a path that begins at the host relative to the API's base URL.</summary>
    private static string GetPath(string url)
    {
        foreach (var root in new[] { "/api/game/", "/game/" })
        {
            if (url.StartsWith(root, StringComparison.Ordinal))
                return Root + url[root.Length..];
        }
        return url;
    }
}
