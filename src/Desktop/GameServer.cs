using System.Net;
using System.Net.Sockets;
using Marrowick.Engine;
using Marrowick.Protocol;
using Marrowick.Server;

namespace Marrowick.Desktop;

/// <summary>The game's server: in this process, or a separate one that an environment variable names.</summary>
internal sealed class GameServer : IDisposable
{
    private const string Variable = "MARROWICK_SERVER";

    private readonly LocalServer? m_Own;

    /// <exception cref="MissingPlatformException">
    /// The server cannot be used, or the game is already running.
    /// </exception>
    /// <param name="chance">Generates ids, and so the guests, in test runs that must be repeatable.</param>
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
        catch (UnusableSaveException fault)
        {
            throw Essentials.Explain(fault);
        }
        catch (FolderInUseException fault)
        {
            throw new MissingPlatformException(fault.Message, fault) { TextId = "Running" };
        }
        catch (Exception fault) when (fault is SocketException or ArgumentException)
        {
            throw new MissingPlatformException(fault.Message, fault);
        }
    }

    /// <summary>Host names under which the game looks for the server.</summary>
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
            HasOneGame = true,
            WarmsUp = chance is null && start.Player is null,
        };
        return LocalServer.Start(
            chance is null
                ? options
                : options with { NewId = () => $"{chance.NextInt64():x16}{chance.NextInt64():x16}" });
    }
}
