using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Developers' panels that lie over every scene and stay when that changes.</summary>
public static class WorkshopPanels
{
    /// <summary>Only the program of a developer opens it.</summary>
    public const string Bundle = "bundle_workshop";

    public const string Tray = "WorkshopTray";

    public const string Console = "WorkshopConsole";

    public static bool IsShown(string panel) => SceneNodeView.GetActive(Made.GetValueOrDefault(panel));

    /// <summary>Whether something is a part of one of them.</summary>
    public static bool Have(SceneObject part) => Made.Values.Any(part.IsSelfOrBelow);

    /// <summary>Only where there is a workshop.</summary>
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
