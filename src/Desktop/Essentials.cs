using Marrowick.Engine;
using Marrowick.Game;
using Marrowick.Server;

namespace Marrowick.Desktop;

/// <summary>
/// Handles the failure of parts without which the game cannot even show an error message: the built-in bundle with its
/// windows and texts, and the server. The resulting exception is shown in a message box of the system.
/// </summary>
internal static class Essentials
{
    /// <summary>
    /// Opens a scene, and returns false when it does not exist. For all but the first scenes, opens all bundles.
    /// </summary>
    /// <param name="runUntil">Runs frames until the condition holds or the game has ended.</param>
    /// <exception cref="MissingPlatformException">The first scene could not be opened.</exception>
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

    /// <summary>Call it after each frame.</summary>
    /// <exception cref="MissingPlatformException">The game has to end.</exception>
    public static void Check(EngineHost host, GameServer? server)
    {
        if (host.Bundles.BuiltIn.IsDamaged)
            throw Damaged(host.Folders);
        if (server?.Fault is { } fault)
            throw fault is UnusableSaveException unusable ? Explain(unusable) : Damaged(host.Folders);
    }

    public static MissingPlatformException Explain(UnusableSaveException fault) => new(fault.Message, fault)
    {
        TextId = $"{fault.Problem}", Subject = fault.Path,
    };

    private static MissingPlatformException Damaged(Folders folders) => Directory.Exists(folders.Shipped)
        ? new($"A file of the game in {folders.Shipped} is missing or damaged.")
        {
            TextId = "Damaged", Subject = folders.Shipped,
        }
        : new($"The game was moved or deleted while it was running: {folders.Shipped} is gone.")
        {
            TextId = "Moved", Subject = folders.Shipped,
        };
}
