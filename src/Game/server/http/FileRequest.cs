namespace Marrowick.Game;

/// <summary>Gets a file from where the server has said that it lies.</summary>
public abstract class FileRequest(
    string url,
    SuccessHandler? onSuccess,
    FailureHandler? onFailure,
    Type responseType,
    PayloadFormat payloadFormat = PayloadFormat.kUnspecified)
    : HttpRequest(HttpMethod.kGet, GetPath(url), false, onSuccess, onFailure, responseType, payloadFormat)
{
    private const string Root = "game/";

    /// <summary>The server may count its own paths from the host on; calls count from the API on.</summary>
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
