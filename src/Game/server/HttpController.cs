using Marrowick.Protocol;

namespace Marrowick.Game;

/// <summary>Knows where the servers are.</summary>
public sealed class HttpController : ASingleton<HttpController>
{
    private readonly Dictionary<Endpoint, BaseHttpClient> m_Clients = [];

    /// <summary>Empty for an endpoint that has none.</summary>
    public string GetBaseUrl(Endpoint endpoint) =>
        endpoint == Endpoint.kMarrowickApi ? ServerAddress.Api : "";

    /// <summary>Null while no calls go out.</summary>
    public BaseHttpClient? GetClient(Endpoint endpoint) => m_Clients.GetValueOrDefault(endpoint);

    internal void SetClient(Endpoint endpoint, BaseHttpClient client) => m_Clients[endpoint] = client;
}
