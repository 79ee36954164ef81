using System.Numerics;

namespace Marrowick.Engine.Tests;

/// <summary>Base class of tests with real drawing, on 400 by 300 pixels. 100 pixels are a world unit.</summary>
[Collection(nameof(SDL))]
public abstract class PictureTest : EngineTest, IDisposable
{
    private readonly SdlWindow m_Window = new(new WindowOptions { Size = (400, 300), IsOffscreen = true });

    protected PictureTest() => SceneObject.Create("Camera").AddComponent<Camera>().HalfHeight = 1.5f;

    protected override HostOptions Options() => new() { Window = m_Window };

    void IDisposable.Dispose()
    {
        Dispose();
        m_Window.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static Texture Texture(int width, int height, params PackedColour[] pixels) => new(width, height, pixels);

    protected static SpriteRenderer Show(Sprite sprite)
    {
        var shown = SceneObject.Create("Shown").AddComponent<SpriteRenderer>();
        shown.Sprite = sprite;
        return shown;
    }

    /// <summary>Creates a canvas whose units are pixels.</summary>
    protected static Canvas AddCanvas()
    {
        var canvas = SceneObject.Create("Canvas", transform: new CanvasTransform()).AddComponent<Canvas>();
        canvas.ReferenceSize = new Vector2(400, 300);
        canvas.SceneObject.AddComponent<CanvasRayCaster>();
        return canvas;
    }

    /// <summary>Creates an element with the height of its parent.</summary>
    /// <param name="left">Distance from the parent's left edge.</param>
    protected static T Add<T>(Component parent, float left, float width)
        where T : Image, new()
    {
        var place = new CanvasTransform
        {
            AnchorMin = Vector2.Zero,
            AnchorMax = Vector2.UnitY,
            Pivot = Vector2.Zero,
            AnchoredPosition = new Vector2(left, 0),
            SizeDelta = new Vector2(width, 0),
        };
        return SceneObject.Create("Part", parent.SceneObject, place).AddComponent<T>();
    }

    /// <param name="expected">Colours with their positions, such as "#FF0000 at 200,150; #00FF00 at 10,20".</param>
    protected void AssertPicture(string expected)
    {
        Step();
        var picture = Host.Drawing.TakePicture();
        foreach (var entry in expected.Split("; "))
        {
            var place = entry.Split(' ')[^1].Split(',').Select(int.Parse).ToArray();
            PackedColour wanted = Colour.Parse(entry.Split(' ')[0]), found = picture[place[0], place[1]];
            var difference = Math.Abs(wanted.R - found.R) + Math.Abs(wanted.G - found.G) + Math.Abs(wanted.B - found.B);
            Assert.True(difference < 20, $"{entry}, but it is {(Colour)found}");
        }
    }
}
