using Marrowick.Engine;
using Marrowick.Game;
using Marrowick.Server;
using Tmds.DBus.Protocol;

namespace Marrowick.Desktop;

/// <summary>Runs the game for players: with a window, real time and the user's folders.</summary>
internal static class Play
{
    /// <summary>Background colour of the first picture.</summary>
    private const string Sky = "#BFE9F5";

    /// <summary>Colour of all outlines in the game's drawings.</summary>
    private const string Ink = "#4A2540";

    /// <summary>If the game is already running, that one comes to the front instead.</summary>
    /// <param name="link">Link to open, or to pass on.</param>
    public static int Run(string scene, StartOptions options, string? link)
    {
        using var signals = new EndSignals();
        var time = new SystemTime();
        // Not the start of the process, because the script that builds the program continues as the same process.
        var start = time.Seconds;
        // Done while the window opens, which takes as long.
        Task.Run(static () => ClassTable.ReadNamed(typeof(GameScenes).Assembly));
        var folders = Folders.OfUser("Marrowick");
        if (!options.IsOrdinary)
            folders = folders with { Persistent = $"{folders.Persistent}-trials", Cache = $"{folders.Cache}-trials" };
        // Developers start with other scenes, and want to know when they cannot.
        var canHandOver = link is not null || scene is GameScenes.Intro or GameScenes.First;
        if (canHandOver && SecondStart.HandOver(folders, link))
            return 0;
        var facts = DeviceFacts.OfThisMachine();
        PrivateFolder.Create(folders.Persistent);
        using var log = new SessionLog(folders, facts, time);
        try
        {
            SystemLibraries.RequireOpenSsl();
            // Starts while the window opens, and ends after the game.
            using var server = new GameServer(folders, time, options);
            // Safe now, because the server has locked the folder.
            if (options.Player is not null)
                ForgetPlayer(folders);
            var links = new LaunchLink();
            if (link is not null)
                links.Put(link);
            using var secondStart = new SecondStart(folders, links);
            var memory = new WindowMemory(folders);
            using var window = new SdlWindow(memory.Apply(new WindowOptions
            {
                Title = facts.ProductName,
                Background = Colour.Parse(Sky),
                Surround = Colour.Parse(Ink),
                Icon = Path.Combine(folders.Shipped, WindowOptions.IconFile),
            }));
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
            memory.Keep(window);
            return 0;

            void RunUntil(Func<bool> isEnough) => new FramePacer(host).Run(() =>
            {
                Essentials.Check(host, server);
                return isEnough();
            });
        }
        catch (MissingPlatformException lack)
        {
            // After a double click too many, the other game has only just begun.
            if (canHandOver && lack.InnerException is FolderInUseException
                && SecondStart.HandOver(folders, link, waits: true))
                return 0;
            Log.Error(lack.Message);
            // A signal must end the program even when nobody closes the message box.
            using var ending = signals.Asked.Register(static () => Environment.Exit(1));
            SystemMessage.Show(facts.ProductName, StartTexts.Explain(lack, facts.Language));
            return 1;
        }
    }

    /// <summary>
    /// Deletes the saved login, so that the game creates a new player. Keeps the files of the server and the log, which
    /// are already open.
    /// </summary>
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
