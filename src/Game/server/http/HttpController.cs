using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps one client per endpoint and updates them.</summary>
public sealed class HttpController : AService<HttpController>
{
    /// <summary>Seconds until the player is told about a long wait.</summary>
    private const double LongWait = 2;

    /// <summary>Seconds between two updates from which on the program counts as suspended.</summary>
    private const double ShortestPause = 1;

    private readonly Dictionary<string, BaseHttpClient> m_Clients = [];
    private double m_LastUpdate;

    /// <summary>Time at which the program was resumed. Answers that came meanwhile are only read after it.</summary>
    private double m_Resumption;

    /// <summary>False to use the simpler <see cref="EngineHttpClient"/>.</summary>
    private readonly bool m_UseLibraryHttp = true;

    public HttpController() => ServicesManager.Instance.StartService(this);

    /// <summary>Format of requests that do not specify one.</summary>
    public PayloadFormat DefaultPayloadFormat { get; set; } = PayloadFormat.kJson;

    /// <summary>Returns an empty string for an endpoint without a URL.</summary>
    public string GetBaseUrl(Endpoint endpoint) =>
        endpoint == Endpoint.kMarrowickApi ? LocalDevSettingsController.Instance.GetApiServerUrl() : "";

    public BaseHttpClient GetClient(Endpoint endpoint) => GetClient(endpoint, GetBaseUrl(endpoint));

    /// <param name="forceNewClient">Creates a client that is not shared.</param>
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
        var now = Runtime.Clock.RealTime;
        if (now - m_LastUpdate > ShortestPause)
            m_Resumption = now;
        m_LastUpdate = now;
        foreach (var client in m_Clients.Values)
        {
            client.ExecuteNextRequest();
            TellOfLongWait(client);
        }
    }

    internal void SetClient(Endpoint endpoint, BaseHttpClient client) =>
        m_Clients[KeyOf(endpoint, GetBaseUrl(endpoint))] = client;

    private static string KeyOf(Endpoint endpoint, string url) => $"{endpoint}-{url}";

    private void TellOfLongWait(BaseHttpClient client)
    {
        if (!client.IsRequestInFlight
            || client.HasLongRequest
            || m_LastUpdate - Math.Max(client.GetRequestCreationTime(), m_Resumption) <= LongWait
            || client.CanAllRequestFailSilently()
            || !client.CanAllRequestsShowProgress())
            return;
        client.HasLongRequest = true;
        TooLongNetworkCallInProgressEvent.Post(client.Endpoint);
    }
}
