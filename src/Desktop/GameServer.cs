using System.Net;
using System.Net.Sockets;
using Marrowick.Engine;
using Marrowick.Protocol;
using Marrowick.Server;

namespace Marrowick.Desktop;

/// <summary>The game's server, inside of this process unless the environment names one that runs on its own.</summary>
internal sealed class GameServer : IDisposable
{
    private const string Variable = "MARROWICK_SERVER";

    private readonly LocalServer? m_Own;

    /// <exception cref="MissingPlatformException">Neither can be used, or the game runs already.</exception>
    /// <param name="chance">Makes the ids, and with them the guests, of a run that has to be like another one.</param>
    public GameServer(Folders folders, ITimeSource time, StartOptions start, Random? chance = null)
    {
        try
        {
            var given = Environment.GetEnvironmentVariable(Variable);
            m_Own = string.IsNullOrEmpty(given) ? Start(folders, time, start, chance) : null;
            var address = m_Own?.EndPoint ?? IPEndPoint.Parse(given!);
            Names = new Dictionary<string, IPEndPoint> { [ServerAddress.Host] = address };
        }
        catch (FormatException fault)
        {
            throw new MissingPlatformException($"{Variable} must be an address such as 127.0.0.1:5000.", fault);
        }
        catch (Exception fault) when (fault is FolderInUseException or UnusableSaveException or SocketException
            or ArgumentException)
        {
            throw new MissingPlatformException(fault.Message, fault);
        }
    }

    /// <summary>Under which the game looks for it.</summary>
    public IReadOnlyDictionary<string, IPEndPoint> Names { get; }

    /// <inheritdoc cref="LocalServer.Fault"/>
    public Exception? Fault => m_Own?.Fault;

    public void Dispose() => m_Own?.Dispose();

    private static LocalServer Start(Folders folders, ITimeSource time, StartOptions start, Random? chance)
    {
        var options = new ServerOptions
        {
            Folder = Path.Combine(folders.Persistent, "server"),
            ContentFolder = Path.Combine(folders.Shipped, "server"),
            Time = new EngineTime(time),
            Log = new ServerLog(),
            Player = start.Player,
            Trial = start.Trial,
            IsDeveloper = start.IsDeveloper,
            HasTutorials = start.HasTutorials,
            WarmsUp = chance is null && start.Player is null,
        };
        return LocalServer.Start(
            chance is null
                ? options
                : options with { NewId = () => $"{chance.NextInt64():x16}{chance.NextInt64():x16}" });
    }
}
