namespace Marrowick.Game;

/// <summary>Knows where the servers are.</summary>
public sealed class HttpController : ASingleton<HttpController>
{
    /// <summary>Empty for an endpoint that has none.</summary>
    public string GetBaseUrl(Endpoint endpoint) =>
        endpoint == Endpoint.kMarrowickApi ? "http://localhost:8740/api" : "";
}
