using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Knows where the servers are, and keeps the calls to them going.</summary>
public sealed class HttpController : AService<HttpController>
{
    /// <summary>Seconds after which the player is told that he has to wait.</summary>
    private const double LongWait = 2;

    private readonly Dictionary<string, BaseHttpClient> m_Clients = [];

    /// <summary>Else the plainer <see cref="EngineHttpClient"/> does the work.</summary>
    private readonly bool m_UseLibraryHttp = true;

    public HttpController() => ServicesManager.Instance.StartService(this);

    /// <summary>Of calls that name none.</summary>
    public PayloadFormat DefaultPayloadFormat { get; set; } = PayloadFormat.kJson;

    /// <summary>Empty for an endpoint that has none.</summary>
    public string GetBaseUrl(Endpoint endpoint) =>
        endpoint == Endpoint.kMarrowickApi ? LocalDevSettingsController.Instance.GetApiServerUrl() : "";

    public BaseHttpClient GetClient(Endpoint endpoint) => GetClient(endpoint, GetBaseUrl(endpoint));

    /// <param name="forceNewClient">One that nobody else gets.</param>
    public BaseHttpClient GetClient(Endpoint endpoint, string url, bool forceNewClient = false)
    {
        var key = KeyOf(endpoint, url);
        if (forceNewClient)
            key += string.Create(CultureInfo.InvariantCulture, $",t-{Runtime.Clock.RealTime}-{m_Clients.Count}");
        if (!m_Clients.TryGetValue(key, out var client))
        {
            m_Clients[key] = client = m_UseLibraryHttp
                ? new LibraryHttpClient(url) { Endpoint = endpoint }
                : new EngineHttpClient(url) { Endpoint = endpoint };
        }
        return client;
    }

    public override void ServiceUpdate()
    {
        foreach (var client in m_Clients.Values)
        {
            client.ExecuteNextRequest();
            TellOfLongWait(client);
        }
    }

    internal void SetClient(Endpoint endpoint, BaseHttpClient client) =>
        m_Clients[KeyOf(endpoint, GetBaseUrl(endpoint))] = client;

    private static string KeyOf(Endpoint endpoint, string url) => $"{endpoint}-{url}";

    private static void TellOfLongWait(BaseHttpClient client)
    {
        if (!client.IsRequestInFlight
            || client.HasLongRequest
            || Runtime.Clock.RealTime - client.GetRequestCreationTime() <= LongWait
            || client.CanAllRequestFailSilently()
            || !client.CanAllRequestsShowProgress())
            return;
        client.HasLongRequest = true;
        TooLongNetworkCallInProgressEvent.Post(client.Endpoint);
    }
}
