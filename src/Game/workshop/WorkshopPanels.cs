using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Developer panels that lie above every scene and survive scene changes.</summary>
public static class WorkshopPanels
{
    /// <summary>Only available in developer builds.</summary>
    public const string Bundle = "bundle_workshop";

    public const string Tray = "WorkshopTray";

    public const string Console = "WorkshopConsole";

    public static bool IsShown(string panel) => SceneNodeView.GetActive(Made.GetValueOrDefault(panel));

    /// <summary>Returns whether an object belongs to one of the panels.</summary>
    public static bool Have(SceneObject part) => Made.Values.Any(part.IsSelfOrBelow);

    /// <summary>Does nothing without the developer bundle.</summary>
    public static void Show(string panel, bool isShown)
    {
        if (Made.TryGetValue(panel, out var known))
        {
            known.IsActive = isShown;
            return;
        }
        var template = Runtime.Bundles.Find(Bundle)?.Load<SceneObject>(panel);
        var workshop = Runtime.Scenes.Find<GameLog>();
        if (isShown && template != null && workshop != null)
            Made.Add(panel, template.CopyUnder(workshop.SceneObject));
    }

    private static Dictionary<string, SceneObject> Made => GameState.Of<Panels>().Made;

    private sealed class Panels
    {
        public readonly Dictionary<string, SceneObject> Made = [];
    }
}
