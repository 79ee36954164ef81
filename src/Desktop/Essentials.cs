using Marrowick.Engine;
using Marrowick.Game;
using Marrowick.Server;

namespace Marrowick.Desktop;

/// <summary>
/// What the game cannot do without, nor tell of by itself: its windows and their words lie in the built-in bundle.
/// Whoever runs the frames asks here, and leaves the telling to the system.
/// </summary>
internal static class Essentials
{
    /// <summary>Answers whether there is such a scene. Any other than the first finds all bundles open.</summary>
    /// <param name="runUntil">Runs frames until that holds, or the game has ended.</param>
    /// <exception cref="MissingPlatformException">The first scene does not come.</exception>
    public static bool OpenScene(EngineHost host, string scene, Action<Func<bool>> runUntil)
    {
        var isStart = scene is GameScenes.First or GameScenes.Intro;
        if (!isStart)
        {
            host.Bundles.OpenAllShipped();
            foreach (var served in Directory.GetFiles(Path.Combine(host.Folders.Shipped, "server", "assets")))
                host.Bundles.OpenNow(served);
        }
        var loading = host.Scenes.Load(scene);
        if (loading is not null)
            runUntil(() => loading.IsDone);
        if (loading is { HasFailed: false })
            return true;
        return isStart ? throw Damaged(host.Folders) : false;
    }

    /// <summary>After each frame.</summary>
    /// <exception cref="MissingPlatformException">The game has to end.</exception>
    public static void Check(EngineHost host, GameServer? server)
    {
        if (host.Bundles.BuiltIn.IsDamaged)
            throw Damaged(host.Folders);
        if (server?.Fault is { } fault)
            throw fault is UnusableSaveException ? new MissingPlatformException(fault.Message) : Damaged(host.Folders);
    }

    private static MissingPlatformException Damaged(Folders folders) => new(
        $"A file of the game in {folders.Shipped} is missing or damaged. "
        + "Please install the game again; your progress is safe.");
}
