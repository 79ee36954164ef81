using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Desktop;

/// <summary>Developer tools for every scene: F12 opens the cheats, F11 a toolbar over the game, F10 the log.</summary>
internal sealed partial class Workshop : Component
{
    /// <summary>Call it before the first scene. Does nothing unless the game was started for development.</summary>
    /// <param name="listens">Accepts connections of external test tools.</param>
    public static void Open(EngineHost host, bool listens = false)
    {
        if (!host.IsDeveloper)
            return;
        if (host.Bundles.OpenNow(Path.Combine(host.Folders.Shipped, WorkshopPanels.Bundle)) is null)
            return;
        // Survives all scenes, since it is created before the first one.
        var workshop = SceneObject.Create(nameof(Workshop));
        workshop.AddComponent<GameLog>();
        workshop.AddComponent<MapCheatsController>();
        workshop.AddComponent<Workshop>();
        DiagnosticsView.Wanted.Listens = listens;
    }

    protected override void Frame()
    {
        if (SceneManager.Instance.IsTopLoadedScene(ScenePaths.kMap))
            GetComponent<MapCheatsController>()!.InvokeCheatFromKeyboard();
        var input = Runtime.Input;
        if (input.WentDown(Key.F12) && !SceneManager.Instance.IsSceneInStackOrLoading(ScenePaths.kCheatsMenu))
            SceneManager.Instance.PushScene(ScenePaths.kCheatsMenu);
        if (input.WentDown(Key.F11))
            Switch(WorkshopPanels.Tray);
        if (input.WentDown(Key.F10))
            Switch(WorkshopPanels.Console);
        UpdateDiagnostics();
    }

    private static void Switch(string panel) => WorkshopPanels.Show(panel, !WorkshopPanels.IsShown(panel));
}
