using System.Net;
using Marrowick.Desktop;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Protocol;
using Marrowick.Server;

namespace Marrowick.Play.Tests;

/// <summary>Base class of tests with several games, each with its own files, on one separate server.</summary>
public abstract class SharedServerTest : PlayTest
{
    private readonly string m_Folder = Path.Combine(Path.GetTempPath(), $"marrowick-server-{Guid.NewGuid():N}");
    private LocalServer? m_Server;

    /// <summary>E-mails that the server has written, the oldest first.</summary>
    protected string[] Letters => Directory.Exists(Path.Combine(m_Folder, "outbox"))
        ? [.. new DirectoryInfo(Path.Combine(m_Folder, "outbox")).GetFiles().OrderBy(static file => file.LastWriteTimeUtc)
            .Select(static file => File.ReadAllText(file.FullName))]
        : [];

    private protected override GameRun MakeRun()
    {
        m_Server = LocalServer.Start(new ServerOptions
        {
            Folder = m_Folder,
            ContentFolder = Path.Combine(Folders.Temporary().Shipped, "server"),
            Time = new EngineTime(Options.Time),
            Log = new ServerLog(),
            Player = Options.Player,
            Trial = Options.Trial,
            IsDeveloper = Options.IsDeveloper,
            HasTutorials = false,
        });
        Options = Options with { Servers = new Dictionary<string, IPEndPoint> { [ServerAddress.Host] = m_Server.EndPoint } };
        return base.MakeRun();
    }

    private protected override void EndRun()
    {
        base.EndRun();
        m_Server?.Dispose();
        if (Directory.Exists(m_Folder))
            Directory.Delete(m_Folder, recursive: true);
    }

    /// <summary>Runs another game without files, and waits for its end.</summary>
    /// <param name="link">Link that starts the other game.</param>
    private protected void PlayElsewhere(Action<GameRun> play, string? link = null)
    {
        var options = new RunOptions { Servers = Run.Servers, Time = Options.Time, Link = link, HasNews = link is not null };
        // A game must stay on the thread that created it.
        Exception? fault = null;
        var other = new Thread(() => fault = Record.Exception(() =>
        {
            using var run = new GameRun(options);
            play(run);
        }));
        other.Start();
        other.Join();
        Assert.Null(fault);
    }
}
