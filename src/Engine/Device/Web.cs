using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Marrowick.Engine;

/// <summary>
/// HTTP client. Responses arrive at the start of a later frame. With driven time, the next frame waits for them, one
/// request after another, so that test runs are repeatable.
/// </summary>
public sealed class Web
{
    private readonly Workers m_Workers;
    private readonly bool m_IsDriven;
    private readonly List<WebExchange> m_Exchanges = [];
    private readonly IReadOnlyDictionary<string, IPEndPoint> m_Servers;
    private readonly ProxyChoice m_Proxy;
    private readonly Lazy<HttpClient> m_Client;

    internal Web(Workers workers, bool isDriven, IReadOnlyDictionary<string, IPEndPoint> servers)
    {
        m_Workers = workers;
        m_IsDriven = isDriven;
        m_Servers = servers;
        m_Proxy = new ProxyChoice(servers);
        m_Client = new Lazy<HttpClient>(MakeClient);
    }

    /// <summary>Proxy for all later requests; null for the system's.</summary>
    public Uri? Proxy
    {
        get => m_Proxy.Own;
        set => m_Proxy.Own = value;
    }

    /// <param name="answered">Called with null when there was no response because of an error or timeout.</param>
    public WebExchange Send(WebCall call, Action<WebAnswer?> answered)
    {
        var exchange = new WebExchange(call, answered);
        var message = call.ToMessage();
        var client = m_Client.Value;
        m_Exchanges.Add(exchange);
        m_Workers.Await(
            () => exchange.Transfer(client, message, m_IsDriven),
            exchange.Finish,
            fault => exchange.Fail(fault.Message));
        return exchange;
    }

    /// <summary>
    /// Counts frames instead of the time, so that requests do not time out while the game is in the background.
    /// </summary>
    internal void Step(double seconds)
    {
        m_Exchanges.RemoveAll(static e => !e.IsOpen);
        for (int i = 0, count = m_Exchanges.Count; i < count; i++)
        {
            var exchange = m_Exchanges[i];
            Guard.Run((exchange, seconds), static e => e.exchange.Step(e.seconds));
        }
    }

    internal void Close()
    {
        foreach (var exchange in m_Exchanges)
            exchange.Abort();
        if (m_Client.IsValueCreated)
            m_Client.Value.Dispose();
    }

    private HttpClient MakeClient() => new(new SocketsHttpHandler
    {
        Proxy = m_Proxy,
        ConnectCallback = Connect,
        UseCookies = false,
        RequestHeaderEncodingSelector = static (_, _) => Encoding.UTF8,
        PooledConnectionLifetime = TimeSpan.FromMinutes(15),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken cancel)
    {
        EndPoint target = m_Servers.TryGetValue(context.DnsEndPoint.Host, out var known) ? known : context.DnsEndPoint;
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(target, cancel);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
