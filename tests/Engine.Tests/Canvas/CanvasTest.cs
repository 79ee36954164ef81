using System.Numerics;

namespace Marrowick.Engine.Tests;

/// <summary>A test on a screen of 1000 by 750 pixels, so that a unit of a canvas is a pixel.</summary>
public abstract class CanvasTest : EngineTest
{
    internal SketchWindow Window { get; } = new();

    protected override HostOptions Options()
    {
        Window.Size = (1000, 750);
        return new HostOptions { Window = Window };
    }

    /// <summary>A canvas over the whole screen.</summary>
    protected static Canvas AddCanvas(string name = "canvas", int order = 0)
    {
        var canvas = SceneObject.Create(name, transform: new CanvasTransform()).AddComponent<Canvas>();
        canvas.SortingOrder = order;
        return canvas;
    }

    /// <summary>A plain rectangle that is drawn with a material of its name.</summary>
    /// <param name="x">From the lower left corner of the parent, like <paramref name="y"/>.</param>
    protected static Image AddBox(
        Component parent, string name, float x = 0, float y = 0, float width = 100, float height = 100)
    {
        var place = new CanvasTransform
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.Zero,
            Pivot = Vector2.Zero,
            AnchoredPosition = new Vector2(x, y),
            Size = new Vector2(width, height),
        };
        var box = SceneObject.Create(name, parent.SceneObject, place).AddComponent<Image>();
        box.Material = new Material(name);
        return box;
    }
}
