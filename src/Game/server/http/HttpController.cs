using Marrowick.Engine;
using Marrowick.Protocol;

namespace Marrowick.Game;

/// <summary>Knows where the servers are, and keeps the calls to them going.</summary>
public sealed class HttpController : AService<HttpController>
{
    /// <summary>Seconds after which the player is told that he has to wait.</summary>
    private const double LongWait = 2;

    private readonly Dictionary<Endpoint, BaseHttpClient> m_Clients = [];

    public HttpController() => ServicesManager.Instance.StartService(this);

    /// <summary>Empty for an endpoint that has none.</summary>
    public string GetBaseUrl(Endpoint endpoint) =>
        endpoint == Endpoint.kMarrowickApi ? ServerAddress.Api : "";

    public BaseHttpClient GetClient(Endpoint endpoint)
    {
        if (!m_Clients.TryGetValue(endpoint, out var client))
            m_Clients[endpoint] = client = new LibraryHttpClient(GetBaseUrl(endpoint));
        return client;
    }

    public override void ServiceUpdate()
    {
        foreach (var (endpoint, client) in m_Clients)
        {
            client.ExecuteNextRequest();
            TellOfLongWait(endpoint, client);
        }
    }

    internal void SetClient(Endpoint endpoint, BaseHttpClient client) => m_Clients[endpoint] = client;

    private static void TellOfLongWait(Endpoint endpoint, BaseHttpClient client)
    {
        if (!client.IsRequestInFlight
            || client.HasLongRequest
            || Runtime.Clock.RealTime - client.GetRequestCreationTime() <= LongWait
            || client.CanAllRequestFailSilently()
            || !client.CanAllRequestsShowProgress())
            return;
        client.HasLongRequest = true;
        TooLongNetworkCallInProgressEvent.Post(endpoint);
    }
}
