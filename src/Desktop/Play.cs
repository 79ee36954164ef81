using Marrowick.Engine;
using Marrowick.Game;
using Tmds.DBus.Protocol;

namespace Marrowick.Desktop;

/// <summary>The game as players have it: a window, the machine's own time, the user's own folders.</summary>
internal static class Play
{
    /// <summary>That of the first picture.</summary>
    private const string Sky = "#BFE9F5";

    /// <summary>That of all contours.</summary>
    private const string Ink = "#4A2540";

    /// <param name="link">Where the player wants to go. A game that runs already takes him there.</param>
    public static int Run(string scene, StartOptions options, string? link)
    {
        using var signals = new EndSignals();
        var time = new SystemTime();
        // Not that of the process: the script that has built the program goes on as it.
        var start = time.Seconds;
        // Takes as long as the window does.
        Task.Run(static () => ClassTable.ReadNamed(typeof(GameScenes).Assembly));
        var folders = Folders.OfUser("Marrowick");
        if (!options.IsOrdinary)
            folders = folders with { Persistent = $"{folders.Persistent}-trials", Cache = $"{folders.Cache}-trials" };
        if (link is not null && LinkSocket.HandOver(folders, link))
            return 0;
        var facts = DeviceFacts.OfThisMachine();
        using var log = new SessionLog(folders, facts, time);
        try
        {
            // Opens while the window does, and ends after the game.
            using var server = new GameServer(folders, time, options);
            // Nobody else uses the folder now.
            if (options.Player is not null)
                ForgetPlayer(folders);
            var links = new LaunchLink();
            if (link is not null)
                links.Put(link);
            using var socket = new LinkSocket(folders, links);
            using var window = new SdlWindow(new WindowOptions
            {
                Title = facts.ProductName,
                Background = Colour.Parse(Sky),
                Surround = Colour.Parse(Ink),
                Icon = Path.Combine(folders.Shipped, WindowOptions.IconFile),
            });
            using var notifier = new DesktopNotifier(
                DBusAddress.Session, facts.ProductName, Path.Combine(folders.Shipped, WindowOptions.IconFile));
            using var host = new EngineHost(new HostOptions
            {
                Time = time,
                Window = window,
                SoundDevice = new SdlSoundDevice(),
                Notifier = notifier,
                Folders = folders,
                Facts = facts,
                Servers = server.Names,
                LaunchLink = links,
                Assemblies = [typeof(GameScenes).Assembly],
                StartHooks = StartHooks.InOrder,
                IsDeveloper = options.IsDeveloper,
            });
            Workshop.Open(host, options.HasDiagnostics);
            using var ending = signals.Asked.Register(host.Quit);
            if (!Essentials.OpenScene(host, scene, RunUntil))
                return 1;
            if (!host.HasEnded)
                Log.Info($"First picture {time.Seconds - start:0.00} s after the program's first line");
            RunUntil(static () => false);
            return 0;

            void RunUntil(Func<bool> isEnough) => new FramePacer(host).Run(() =>
            {
                Essentials.Check(host, server);
                return isEnough();
            });
        }
        catch (MissingPlatformException lack)
        {
            // The game that runs may itself have been starting until now.
            if (link is not null && LinkSocket.HandOver(folders, link))
                return 0;
            Log.Error(lack.Message);
            // Nobody may be there to close the box.
            using var ending = signals.Asked.Register(static () => Environment.Exit(1));
            SystemMessage.Show(facts.ProductName, lack.Message);
            return 1;
        }
    }

    /// <summary>The game then logs in as a new one. The server and the log are open already.</summary>
    private static void ForgetPlayer(Folders folders)
    {
        if (Directory.Exists(folders.Cache))
            Directory.Delete(folders.Cache, recursive: true);
        foreach (var file in Directory.GetFiles(folders.Persistent))
            File.Delete(file);
        foreach (var folder in Directory.GetDirectories(folders.Persistent))
        {
            if (Path.GetFileName(folder) is not ("server" or "logs"))
                Directory.Delete(folder, recursive: true);
        }
    }
}
