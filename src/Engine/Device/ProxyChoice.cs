using System.Net;

namespace Marrowick.Engine;

/// <summary>Uses the proxy that was set by the game, or else the system's.</summary>
internal sealed class ProxyChoice(IReadOnlyDictionary<string, IPEndPoint> servers) : IWebProxy
{
    /// <summary>Read by the threads that transfer data.</summary>
    private volatile Uri? m_Own;

    public Uri? Own
    {
        get => m_Own;
        set => m_Own = value;
    }

    public ICredentials? Credentials { get; set; }

    public Uri? GetProxy(Uri destination) => m_Own ?? HttpClient.DefaultProxy.GetProxy(destination);

    /// <summary>
    /// True for servers in the table, which are unknown to proxies, and for this machine when the system's proxy is
    /// used.
    /// </summary>
    public bool IsBypassed(Uri host) =>
        servers.ContainsKey(host.Host)
        || (m_Own is null && (host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host)));
}
