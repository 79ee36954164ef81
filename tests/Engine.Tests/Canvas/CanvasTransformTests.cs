/*
 * Checks how a CanvasTransform derives its rectangle from anchors, pivot, position and size delta,
 * and that each of these measures can be set through another. The tests hang parts below one panel
 * whose origin is its upper left corner, then compare corners as text or positions with a small
 * tolerance. No frame is run in between, so the values must be right as soon as they are read. The
 * last test sends a tree through writing, reading and copying.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class CanvasTransformTests : EngineTest
{
    /// <summary>
    /// With the pivot at the upper left, the panel's space runs from 0 to 400 in x and from -200 to
    /// 0 in y, which explains the negative heights below.
    /// </summary>
    private readonly CanvasTransform m_Panel = new() { Size = new Vector2(400, 200), Pivot = new Vector2(0, 1) };

    public CanvasTransformTests() => SceneObject.Create("panel", transform: m_Panel);

    [Theory]
    // Anchor min and max, pivot, anchored position and size delta; then the corners in the panel's space.
    [InlineData("0.5 0.5", "0.5 0.5", "0.5 0.5", "0 0", "100 50", "150 -125 250 -75")]
    [InlineData("0 1", "0 1", "0 1", "10 -20", "100 50", "10 -70 110 -20")]
    [InlineData("0 0", "1 1", "0.5 0.5", "0 0", "-20 -40", "10 -180 390 -20")]
    [InlineData("0.25 0", "0.75 0", "0 0", "5 5", "0 30", "105 -195 305 -165")]
    public void Corners_hang_on_the_anchors(
        string anchorMin, string anchorMax, string pivot, string position, string size, string corners)
    {
        // In the last case the anchors span 100 to 300 at the lower edge, -200. The size is 200 +
        // 0 by 0 + 30, and the pivot moves by 5, 5, so the corners are 105, -195 and 305, -165.
        var part = new CanvasTransform
        {
            AnchorMin = Pair(anchorMin),
            AnchorMax = Pair(anchorMax),
            Pivot = Pair(pivot),
            AnchoredPosition = Pair(position),
            SizeDelta = Pair(size),
        };
        SceneObject.Create("part", m_Panel.SceneObject, part);

        Assert.Equal(corners, CornersIn(m_Panel, part));
    }

    [Fact]
    public void What_is_below_follows_at_once()
    {
        var stretched = Add(m_Panel, anchorMax: Vector2.One);
        var plain = SceneObject.Create("plain", stretched.SceneObject, new Transform()).Transform;
        plain.LocalPosition = new Vector3(1, 2, 0);
        var last = Add(plain, size: new Vector2(10, 10));
        Assert.Equal(new Vector2(400, 200), stretched.Size);
        // The middle of the panel is 200, -100, and the plain transform adds 1, 2. The last part
        // has a parent without a rectangle and sits on that parent's origin.
        Near(new Vector3(201, -98, 0), last.Position);

        m_Panel.SizeDelta = new Vector2(600, 300);

        Assert.Equal(new Rect(-300, -150, 600, 300), stretched.Rect);
        Near(new Vector3(301, -148, 0), last.Position);

        stretched.SceneObject.SetParent(null, keepWorld: false);
        // Without a parent there is nothing to stretch over, and the size falls back to the size
        // delta of zero.
        Assert.Equal(Vector2.Zero, stretched.Size);
    }

    [Fact]
    public void Every_measure_can_be_written()
    {
        var part = Add(m_Panel, anchorMax: Vector2.One);
        part.Size = new Vector2(100, 50);
        // The size delta is what the wanted size lacks against the anchored area: 100 - 400 = -300
        // and 50 - 200 = -150.
        Assert.Equal(new Vector2(-300, -150), part.SizeDelta);
        part.SetSize(Axis.Vertical, 60);
        Assert.Equal(new Vector2(100, 60), part.Size);

        part.OffsetMin = new Vector2(10, 20);
        part.OffsetMax = new Vector2(-30, -40);
        // The offsets count from the panel's lower left and upper right corners: 0 + 10, -200 +
        // 20, 400 - 30 and 0 - 40.
        Assert.Equal("10 -180 370 -40", CornersIn(m_Panel, part));

        part.LocalPosition = new Vector3(50, -60, 7);
        Near(new Vector3(50, -60, 7), part.LocalPosition);
        Near(new Vector3(50, -60, 7), part.Position);
        part.Position = new Vector3(5, 6, 0);
        Near(new Vector3(5, 6, 0), part.LocalPosition);
    }

    [Fact]
    public void Content_and_copies_keep_the_rectangle()
    {
        var draft = SceneObject.Draft("root", transform: new CanvasTransform { Size = new Vector2(300, 100) });
        var part = SceneObject.Draft("part", draft);
        ((CanvasTransform)part.Transform).AnchorMax = Vector2.One;
        part.AddComponent<Image>().Colour = Colour.Parse("#22A79F");
        SceneObject.Draft("plain", part, new Transform());

        var written = new DocumentWriter("test", _ => null).WriteTrees([draft]);
        var reader = new DocumentReader("test", Host.Classes, _ => null);
        var read = reader.CreateTrees(DocumentText.Parse(written, "test")).Single();
        reader.Fill();
        var copy = read.Copy().FindChild("part")!;

        // The upper anchor was changed after creation, so the part stretches over half of its
        // parent: 150 by 50, plus a size delta of 100 by 100.
        Assert.Equal(new Vector2(250, 150), copy.GetComponent<Image>()!.Transform.Size);
        Assert.Equal("#22A79F", copy.GetComponent<Image>()!.Colour.ToString());
        // A plain transform below a rectangle must not turn into a CanvasTransform on the way.
        Assert.Equal(typeof(Transform), copy.FindChild("plain")!.Transform.GetType());
    }

    private static CanvasTransform Add(Transform parent, Vector2 anchorMax, Vector2 size = default)
    {
        var part = new CanvasTransform { AnchorMin = Vector2.Zero, AnchorMax = anchorMax, SizeDelta = size };
        SceneObject.Create("part", parent.SceneObject, part);
        return part;
    }

    private static CanvasTransform Add(Transform parent, Vector2 size) => Add(parent, Vector2.Zero, size);

    private static string CornersIn(Transform space, CanvasTransform part)
    {
        // Corner 0 is the lower left one and corner 2 the upper right one, which together describe
        // the unrotated rectangle.
        Span<Vector3> corners = stackalloc Vector3[4];
        part.GetCorners(corners, space);
        return $"{corners[0].X} {corners[0].Y} {corners[2].X} {corners[2].Y}";
    }

    private static Vector2 Pair(string text)
    {
        var parts = text.Split(' ');
        return new Vector2(float.Parse(parts[0]), float.Parse(parts[1]));
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{actual} instead of {expected}");
}
