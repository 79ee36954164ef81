using System.Numerics;

namespace Marrowick.Engine.Tests;

/// <summary>Base class of tests on a screen of 1000 by 750 pixels, where a canvas unit is a pixel.</summary>
public abstract class CanvasTest : EngineTest
{
    private Vector2 m_Mouse;

    internal SketchWindow Window { get; } = new();

    protected override HostOptions Options()
    {
        Window.Size = (1000, 750);
        return new HostOptions { Window = Window };
    }

    /// <summary>Presses the mouse button in one frame and releases it in the next.</summary>
    protected void Tap(float x, float y = 50)
    {
        Press(x, y);
        Release();
    }

    protected void Press(float x, float y = 50) => Send(PlatformEventKind.PointerDown, x, y);

    protected void Move(float x, float y = 50) => Send(PlatformEventKind.PointerMoved, x, y);

    protected void Release() => Send(PlatformEventKind.PointerUp, m_Mouse.X, m_Mouse.Y);

    protected void Send(PlatformEventKind kind, float x, float y, int finger = 0)
    {
        if (finger == 0)
            m_Mouse = new Vector2(x, y);
        Host.Send(new PlatformEvent(kind, finger, new Vector2(x, y)));
        Step();
    }

    /// <summary>Creates a canvas that covers the screen and receives input.</summary>
    protected static Canvas AddCanvas(string name = "canvas", int order = 0)
    {
        var canvas = SceneObject.Create(name, transform: new CanvasTransform()).AddComponent<Canvas>();
        canvas.SortingOrder = order;
        canvas.SceneObject.AddComponent<CanvasRayCaster>();
        return canvas;
    }

    /// <summary>Creates a plain rectangle with a material of the same name.</summary>
    /// <param name="x">Distance from the parent's lower left corner, like <paramref name="y"/>.</param>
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
