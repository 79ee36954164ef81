/*
 * Checks the geometry an Image produces when it is partly filled, sliced or kept in shape. Each
 * test changes the image and has it draw into a fresh VertexBatch, without running a frame. The
 * result is reduced to short text: Quarters tells which quarters of the image the triangles cover,
 * and Columns lists where the vertices lie and which part of the texture they show.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class ImageTests : CanvasTest
{
    private readonly Image m_Image;

    public ImageTests() => m_Image = AddBox(AddCanvas(), "image", width: 300, height: 60);

    [Theory]
    [InlineData(Side.Left, 0.5f, "lower left, upper left")]
    [InlineData(Side.Bottom, 0.5f, "lower left, lower right")]
    [InlineData(Side.Right, 0.5f, "upper right, lower right")]
    [InlineData(Side.Top, 0.5f, "upper left, upper right")]
    public void A_share_is_filled_from_a_side(Side side, float amount, string covered)
    {
        (m_Image.Mode, m_Image.FillOrigin, m_Image.FillAmount) = (ImageMode.Filled, side, amount);
        // Quarters lists names in its own fixed order, so the expected text says nothing about the
        // direction of filling.
        Assert.Equal(covered, Quarters());
    }

    [Theory]
    [InlineData(Side.Bottom, true, 0.25f, "lower left")]
    [InlineData(Side.Bottom, false, 0.25f, "lower right")]
    [InlineData(Side.Top, true, 0.5f, "upper right, lower right")]
    [InlineData(Side.Left, true, 0.75f, "upper left, upper right, lower right")]
    [InlineData(Side.Left, false, 0.75f, "lower left, upper right, lower right")]
    [InlineData(Side.Right, true, 0, "")]
    [InlineData(Side.Right, false, 1, "lower left, upper left, upper right, lower right")]
    public void A_share_is_filled_like_a_clock(Side side, bool clockwise, float amount, string covered)
    {
        (m_Image.Mode, m_Image.FillOrigin, m_Image.FillAmount) = (ImageMode.Radial, side, amount);
        // The hand starts at the middle of the given side. From the bottom, a clockwise quarter
        // turn covers the lower left, and the other direction covers the lower right.
        m_Image.FillsClockwise = clockwise;
        Assert.Equal(covered, Quarters());
    }

    [Fact]
    public void Borders_keep_their_width_until_there_is_no_room()
    {
        m_Image.Sprite = MakeSprite(new Edges(20, 0, 30, 0));
        m_Image.Mode = ImageMode.Sliced;
        // The texture is 200 wide and the sprite 100, so its borders lie at 20 / 200 = 0.1 and 70
        // / 200 = 0.35. On the image they keep their 20 and 30 units: 300 - 30 = 270.
        Assert.Equal("0:0 20:0.1 270:0.35 300:0.5", Columns());

        m_Image.Transform.SetSize(Axis.Horizontal, 25);
        // Borders of 20 + 30 = 50 do not fit into 25, so both are halved to 10 and 15. They meet
        // at 10, and nothing is left of the middle.
        Assert.Equal("0:0 10:0.1 10:0.35 25:0.5", Columns());
    }

    [Fact]
    public void A_picture_can_keep_its_shape()
    {
        m_Image.Sprite = MakeSprite(default);
        m_Image.KeepsAspect = true;
        // Moving the pivot to the right edge would shift the image, so the position moves by its
        // width of 300 as well. The square picture then shrinks to 60 by 60 and rests against the
        // pivot, from 240 to 300.
        m_Image.Transform.Pivot = new Vector2(1, 0);
        m_Image.Transform.AnchoredPosition = new Vector2(300, 0);
        Assert.Equal("240:0 300:0.5", Columns());

        m_Image.TakeNativeSize();
        Assert.Equal(new Vector2(100), m_Image.Transform.Size);
    }

    /// <summary>Left half of a sprite sheet.</summary>
    private static Sprite MakeSprite(Edges borders) => new(
        new Texture(200, 100, new PackedColour[200 * 100]), new Rect(0, 0, 100, 100), Vector2.Zero, borders: borders);

    /// <summary>Horizontal positions of the vertices, and their texture coordinates.</summary>
    private string Columns() => string.Join(' ', Drawn().Vertices.ToArray()
        .Select(vertex => $"{vertex.Position.X:0.##}:{vertex.TexturePoint.X:0.##}").Distinct());

    private string Quarters()
    {
        var batch = Drawn();
        // The points are not the exact middles, such as 75, 15, because those lie on a diagonal of
        // the image. A point on the edge between two triangles would count as outside both.
        return string.Join(", ", new (string Name, Vector2 Middle)[]
        {
            ("lower left", new Vector2(80, 14)),
            ("upper left", new Vector2(80, 46)),
            ("upper right", new Vector2(220, 46)),
            ("lower right", new Vector2(220, 14)),
        }.Where(quarter => batch.Corners.ToArray().Chunk(3).Any(triangle =>
            Holds([.. triangle.Select(corner => batch.Vertices[corner].Position)], quarter.Middle)))
            .Select(q => q.Name));
    }

    private VertexBatch Drawn()
    {
        var batch = new VertexBatch();
        m_Image.Draw(batch);
        return batch;
    }

    /// <summary>
    /// The sign tells on which side of an edge the point lies. Inside, it is the same for all three
    /// edges, whichever way round the triangle is listed.
    /// </summary>
    private static bool Holds(Vector3[] triangle, Vector2 point)
    {
        var sides = Enumerable.Range(0, 3).Select(i =>
        {
            var (from, to) = (triangle[i], triangle[(i + 1) % 3]);
            return MathF.Sign((to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X));
        }).ToHashSet();
        return sides.Count == 1;
    }
}
