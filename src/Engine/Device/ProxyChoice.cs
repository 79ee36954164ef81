using System.Net;

namespace Marrowick.Engine;

/// <summary>The proxy that the game was told to use, else the system's.</summary>
internal sealed class ProxyChoice(IReadOnlyDictionary<string, IPEndPoint> servers) : IWebProxy
{
    /// <summary>Asked for on the threads that transfer.</summary>
    private volatile Uri? m_Own;

    public Uri? Own
    {
        get => m_Own;
        set => m_Own = value;
    }

    public ICredentials? Credentials { get; set; }

    public Uri? GetProxy(Uri destination) => m_Own ?? HttpClient.DefaultProxy.GetProxy(destination);

    /// <summary>
    /// No proxy knows the servers of our own choice, and none on this machine is looked for through the system's.
    /// </summary>
    public bool IsBypassed(Uri host) =>
        servers.ContainsKey(host.Host)
        || (m_Own is null && (host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host)));
}
