using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Server.Kestrel.Core;

namespace Marrowick.Server;

/// <summary>
/// The game's server. Runs until disposed. It reads no signals or environment settings, so it can run inside the game's
/// process.
/// </summary>
public sealed class LocalServer : IDisposable
{
    private const int MostConnections = 500;

    /// <summary>Generous, since a busy computer may keep the player's own requests waiting.</summary>
    private static readonly TimeSpan s_ReadTimeout = TimeSpan.FromSeconds(30);

    /// <summary>Maximum wait for unfinished requests when the server shuts down.</summary>
    private static readonly TimeSpan s_ShutdownTimeout = TimeSpan.FromSeconds(1);

    private readonly ServerOptions m_Options;
    private readonly Trial? m_Trial;
    private readonly SaveFolder m_Folder;
    private readonly Socket m_Socket;
    private readonly Task m_Opening;
    private Dispatcher? m_Dispatcher;
    private WebApplication? m_Web;
    private volatile Exception? m_Fault;

    private LocalServer(ServerOptions options)
    {
        m_Options = options;
        m_Trial = Trial.Find(options);
        _ = PreparedPlayers.FindLastLevel(options.Player);
        _ = Downloads.FindSpeed(m_Trial);
        m_Folder = new SaveFolder(options.Folder, options.Time, options.Log);
        try
        {
            m_Socket = Listen(options.Port);
        }
        catch
        {
            m_Folder.Dispose();
            throw;
        }
        EndPoint = (IPEndPoint)m_Socket.LocalEndPoint!;
        m_Opening = Task.Run(Open);
    }

    public IPEndPoint EndPoint { get; }

    /// <summary>Reason why the server could not start; null otherwise. Thread-safe.</summary>
    public Exception? Fault => m_Fault;

    /// <summary>Returns immediately. Requests sent before the server is ready wait in the socket's queue.</summary>
    /// <exception cref="ArgumentException">The prepared player or trial does not exist.</exception>
    /// <exception cref="FolderInUseException">Another server uses the folder.</exception>
    /// <exception cref="UnusableSaveException">The folder cannot be created.</exception>
    /// <exception cref="SocketException">Another program uses the port.</exception>
    public static LocalServer Start(ServerOptions options) => new(options);

    /// <summary>
    /// Blocks until the server answers requests. Returns false if it failed to start: see <see cref="Fault"/>.
    /// </summary>
    public bool WaitUntilOpen()
    {
        m_Opening.Wait();
        return m_Fault is null;
    }

    /// <summary>Answers pending requests, then stops.</summary>
    public void Dispose()
    {
        m_Opening.Wait();
        m_Web?.StopAsync(s_ShutdownTimeout).Wait();
        (m_Web as IDisposable)?.Dispose();
        m_Socket.Dispose();
        m_Dispatcher?.Dispose();
        m_Folder.Dispose();
    }

    private static Socket Listen(int port)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            socket.Listen();
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private async Task Open()
    {
        try
        {
            var documents = new Documents(m_Options.ContentFolder);
            var downloads = new Downloads(m_Options.ContentFolder, m_Trial);
            var rules = new Rules(File.ReadAllBytes(Path.Combine(m_Options.ContentFolder, "rules.json")), m_Trial);
            var features = new Features(m_Options.FeatureAssemblies, m_Options.ReversesFeatures);
            // Background work must not consume ids from a reproducible sequence.
            var background = m_Options with { NewId = ServerOptions.MakeId };
            var store = m_Folder.Open((copy, player) => Players.Forget(
                new ServerContext(background, features, rules, m_Trial, documents, downloads, copy), player));
            m_Dispatcher = new Dispatcher(new ServerContext(m_Options, features, rules, m_Trial, documents, downloads, store)
            {
                Restoration = m_Folder.Restoration,
            });
            m_Web = BuildWeb(new RequestHandler(documents, downloads, m_Dispatcher, m_Options.Salt, m_Options.Log));
            await m_Web.StartAsync();
            if (m_Options.WarmsUp)
                WarmUp(m_Dispatcher);
        }
        catch (Exception fault)
        {
            m_Options.Log.LogError(
                fault is UnusableSaveException ? null : fault, "The server cannot start: {Reason}", fault.Message);
            m_Fault = fault;
            m_Socket.Dispose();
        }
    }

    /// <summary>Errors here are ignored: warming up is optional.</summary>
    private void WarmUp(Dispatcher dispatcher)
    {
        try
        {
            dispatcher.WarmUp();
        }
        catch (Exception fault)
        {
            m_Options.Log.LogError(fault, "The server cannot warm up");
        }
    }

    private WebApplication BuildWeb(RequestHandler handler)
    {
        var limit = new ConnectionLimit(MostConnections);
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddSingleton<IHostLifetime, OwnedLifetime>();
        builder.Logging.AddProvider(new WebLog(m_Options.Log));
        builder.Logging.SetMinimumLevel(LogLevel.Warning).AddFilter(WebLog.Refusals, LogLevel.Debug);
        builder.WebHost.UseKestrelCore();
        builder.WebHost.UseSockets(sockets => sockets.CreateBoundListenSocket = _ => m_Socket);
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = RequestHandler.LargestBody;
            kestrel.Limits.RequestHeadersTimeout = s_ReadTimeout;
            // Minimum rate: slower request bodies are rejected.
            kestrel.Limits.MinRequestBodyDataRate = new MinDataRate(
                RequestHandler.LargestBody / s_ReadTimeout.TotalSeconds, gracePeriod: s_ReadTimeout);
            kestrel.Listen(EndPoint, listening =>
            {
                listening.Protocols = HttpProtocols.Http1;
                listening.Use(limit.Admit);
            });
        });
        var web = builder.Build();
        web.Run(http =>
        {
            limit.Hear(http.Connection.Id);
            return handler.Answer(http);
        });
        return web;
    }
}
