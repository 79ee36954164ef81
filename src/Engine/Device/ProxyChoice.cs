using System.Net;

namespace Marrowick.Engine;

/// <summary>The proxy that the game was told to use, else the system's.</summary>
internal sealed class ProxyChoice : IWebProxy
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

    /// <summary>A server on this machine is never looked for through the system's proxy.</summary>
    public bool IsBypassed(Uri host) => m_Own is null && (host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host));
}
