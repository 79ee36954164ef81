using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Rectangle on a canvas to which UI parts are added. Its methods create the parts of windows in the style of the game.
/// Positions are pixels of a 1600 by 1000 screen, y down, from the upper left corner of the pane, as in the drawings.
/// </summary>
internal partial class Pane
{
    /// <summary>Canvas units per drawing pixel.</summary>
    public const float Unit = Canvas.UnitsPerWorldUnit / Artwork.PixelsPerUnit;

    private static readonly Vector2 s_Corner = new(0, 1);

    private readonly Artwork m_Art;

    private Pane(Artwork art, SceneObject target, Vector2 size)
    {
        m_Art = art;
        Object = target;
        Size = size;
    }

    private protected Pane(Pane same)
        : this(same.m_Art, same.Object, same.Size)
    {
    }

    public SceneObject Object { get; }

    /// <summary>Size at build time; parts that are anchored to the screen may be larger in the game.</summary>
    public Vector2 Size { get; }

    public CanvasTransform Transform => (CanvasTransform)Object.Transform;

    /// <summary>Full-screen canvas that shows at least this area.</summary>
    public static Pane Screen(string name, Artwork art, float width = 1600, float height = 1000)
    {
        var screen = Overlay(name, art, width, height);
        screen.Object.AddComponent<UIRaycaster>();
        screen.Object.AddComponent<RegisterInteractibleElements>();
        return screen;
    }

    /// <summary>Full-screen canvas that ignores taps.</summary>
    public static Pane Overlay(string name, Artwork art, float width = 1600, float height = 1000)
    {
        var made = SceneObject.Draft(name, null, new CanvasTransform());
        made.AddComponent<Canvas>().ReferenceSize = new Vector2(width, height) * Unit;
        return new Pane(art, made, new Vector2(width, height));
    }

    /// <summary>Template that the game copies onto a canvas.</summary>
    public static Pane Template(string name, Artwork art, float width, float height) =>
        new(art, SceneObject.Draft(name, null, new CanvasTransform { SizeDelta = new Vector2(width, height) * Unit }),
            new Vector2(width, height));

    /// <summary>Canvas in the world, centred on its origin. It ignores taps.</summary>
    public static Pane InWorld(string name, Artwork art, Vector2 size, SortingLayer layer)
    {
        var place = new CanvasTransform();
        var made = SceneObject.Draft(name, null, place);
        var canvas = made.AddComponent<Canvas>();
        (canvas.Mode, canvas.SortingLayer) = (CanvasMode.World, layer);
        place.SizeDelta = size * Unit;
        place.LocalScale = new Vector3(1 / Canvas.UnitsPerWorldUnit);
        return new Pane(art, made, size);
    }

    /// <summary>Adds an empty part.</summary>
    public Pane Part(string name, Rect place)
    {
        var made = new Pane(m_Art, SceneObject.Draft(name, Object), place.Size);
        made.Hang(s_Corner, place.Min + place.Size / 2);
        made.Transform.SizeDelta = place.Size * Unit;
        return made;
    }

    /// <summary>Same pane, but further parts use the drawings of another atlas.</summary>
    public Pane With(Artwork art) => new(art, Object, Size);

    /// <summary>Adds a part that always covers this one.</summary>
    public Pane Layer(string name)
    {
        var made = new Pane(m_Art, SceneObject.Draft(name, Object), Size);
        made.Stretch();
        return made;
    }

    /// <summary>Makes a template cover whatever it is copied onto.</summary>
    public void Stretch()
    {
        (Transform.AnchorMin, Transform.AnchorMax) = (Vector2.Zero, Vector2.One);
        Transform.SizeDelta = Vector2.Zero;
    }

    /// <summary>Adds a part of fixed size in the centre, whatever the size of the screen.</summary>
    public Pane Middle(string name, float width, float height)
    {
        var made = Part(name, new Rect(0, 0, width, height));
        made.Hang(new Vector2(0.5f), default);
        return made;
    }

    /// <summary>Anchors the pane to a point of its parent, given as shares from the lower left corner.</summary>
    /// <param name="way">Offset from the anchor to the centre of the pane.</param>
    public void Hang(Vector2 anchor, Vector2 way)
    {
        Transform.AnchorMin = Transform.AnchorMax = anchor;
        Transform.AnchoredPosition = new Vector2(way.X, -way.Y) * Unit;
    }

    /// <summary>Place of the buttons that skip tutorials and conversations.</summary>
    public static Rect SkipPlace => new(181, 23, 148, 58);

    /// <summary>Moves the button that skips a tutorial while this screen is open.</summary>
    public void MoveSkip(float right, float down, bool onlyOnTop = false)
    {
        var sign = Object.AddComponent<ScreenSign>();
        (sign.m_SkipWay, sign.m_IsOnlyOnTop) = (new Vector2(right, -down) * Unit, onlyOnTop);
    }

    /// <summary>Adds a drawing at its origin. An enlarged icon has a thin contour if there is a close-up of it.</summary>
    public Image Picture(string drawing, float x, float y, float scale = 1, float angle = 0)
    {
        var image = AddImage(drawing);
        if (scale >= 1.6f && m_Art.Has(drawing + CloseUp.Large))
            image.Sprite = m_Art.SpriteOf(drawing + CloseUp.Large);
        var sprite = image.Sprite!;
        image.Transform.AnchorMin = image.Transform.AnchorMax = s_Corner;
        image.Transform.Pivot = sprite.Pivot / sprite.Area.Size;
        image.Transform.AnchoredPosition = new Vector2(x, -y) * Unit;
        image.Transform.SizeDelta = sprite.Size * Canvas.UnitsPerWorldUnit * scale;
        image.Transform.LocalAngles = new Vector3(0, 0, -angle);
        return image;
    }

    /// <summary>Adds a drawing whose frame always fills the pane.</summary>
    public Image Fill(string drawing)
    {
        var image = AddImage(drawing);
        var (sprite, frame) = (image.Sprite!, m_Art[drawing].Frame * Unit);
        var unit = Canvas.UnitsPerWorldUnit / sprite.PixelsPerUnit;
        // Distances by which the picture extends beyond the frame, to the lower left and to the upper right.
        var low = sprite.Pivot * unit - new Vector2(0, frame.Y);
        var high = sprite.Area.Size * unit - frame - low;
        var place = image.Transform;
        if (sprite.Borders == default)
        {
            (place.AnchorMin, place.AnchorMax) = (-low / frame, Vector2.One + high / frame);
            place.SizeDelta = Vector2.Zero;
            return image;
        }
        image.Mode = ImageMode.Sliced;
        (place.AnchorMin, place.AnchorMax) = (Vector2.Zero, Vector2.One);
        (place.OffsetMin, place.OffsetMax) = (-low, high);
        return image;
    }

    private Image AddImage(string drawing)
    {
        var image = SceneObject.Draft(drawing, Object).AddComponent<Image>();
        image.Sprite = m_Art.SpriteOf(drawing);
        image.TakesRays = false;
        return image;
    }
}
