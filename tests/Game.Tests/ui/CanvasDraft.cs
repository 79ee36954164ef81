using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Canvas that covers the screen, with plain boxes at known positions. It is 1000 units wide.</summary>
internal static class CanvasDraft
{
    public static SceneObject Make(string name, int order = 0, CanvasMode mode = CanvasMode.Overlay)
    {
        var made = SceneObject.Draft(name, null, new CanvasTransform());
        var canvas = made.AddComponent<Canvas>();
        (canvas.SortingOrder, canvas.Mode) = (order, mode);
        made.AddComponent<UIRaycaster>();
        return made;
    }

    /// <param name="x">Distance from the centre of the canvas to that of the box.</param>
    public static SceneObject Box(SceneObject canvas, string name, float x = 0, float y = 0, float size = 100)
    {
        var place = new CanvasTransform { AnchoredPosition = new Vector2(x, y), Size = new Vector2(size) };
        var made = SceneObject.Draft(name, canvas, place);
        made.AddComponent<Image>();
        return made;
    }

    /// <summary>Position for a tap. On an overlay, world positions are pixels of the screen.</summary>
    public static Vector2 PlaceOf(Component target) => new(target.Transform.Position.X, target.Transform.Position.Y);
}
