/*
 * Checks how a batch cuts shapes to clip areas, groups masks and picks the visible part of a mesh.
 * Most tests push clips, add the same 2 by 2 square and measure the triangles that come out with
 * Area, so expected numbers are areas out of 4. Vertices pile up in the batch, and Area therefore
 * sums what has been added so far in a test.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class VertexBatchTests
{
    private readonly VertexBatch m_Batch = new();

    /// <summary>Rectangle from −1 to 1, seen through a clip area that is moved, rotated and mirrored.</summary>
    [Theory]
    [InlineData("inside", 0, 0, 4, 0, 1, 4f)]
    [InlineData("outside", 5, 0, 4, 0, 1, 0f)]
    [InlineData("touching", 3, 0, 4, 0, 1, 0f)]
    [InlineData("half", 1, 0, 2, 0, 1, 2f)]
    [InlineData("mirrored half", -1, 0, 2, 0, -1, 2f)]
    [InlineData("hole", 0, 0, 1, 0, 1, 1f)]
    [InlineData("turned", 0, 0, 1, 45, 1, 1f)]
    [InlineData("without room", 0, 0, 1, 0, 0, 0f)]
    public void Only_what_lies_in_the_clip_area_is_drawn(
        string _, float x, float y, float size, float angle, float scale, float expectedArea)
    {
        // Row vectors apply the leftmost matrix first: the clip area is scaled about its own
        // middle, then turned, then moved. "mirrored half" thus covers x from -2 to 0 and leaves
        // half the square, 2 by 1.
        var toWorld = Matrix4x4.CreateScale(scale, 1, 1) * Matrix4x4.CreateRotationZ(angle * MathF.PI / 180)
            * Matrix4x4.CreateTranslation(x, y, 0);
        m_Batch.PushClip(new Rect(-size / 2, -size / 2, size, size), toWorld);
        m_Batch.Add(Square(), Matrix4x4.Identity, Colour.White);

        Assert.Equal(expectedArea, Area(), 0.001f);
        // The texture runs from 0 to 1 across x from -1 to 1, so a corner made by a cut at x = 0
        // must have got 0.5 by interpolation.
        foreach (var vertex in m_Batch.Vertices)
            Assert.Equal(vertex.Position.X, vertex.TexturePoint.X * 2 - 1, 0.001f);
    }

    [Fact]
    public void Of_a_large_mesh_all_that_is_in_view_is_drawn_and_little_else()
    {
        const int size = 40;
        var vertices = new List<Vertex>();
        for (var i = 0; i < size * size; i++)
        {
            // The first corner of a triangle is the origin of its grid cell, which lets the checks
            // below recognise a cell by that position alone.
            foreach (var corner in new Vector3[] { new(0, 0, 0), new(0, 1, 0), new(1, 1, 0) })
                vertices.Add(new Vertex(new Vector3(i % size, i / size, 0) + corner, default, Colour.White));
        }
        var part = new MeshPart();
        // Corners simply count up, since no two triangles share a vertex: 1600 triangles with 4800
        // corners.
        var mesh = new Mesh([.. vertices], [.. Enumerable.Range(0, vertices.Count)]);
        // Moves a little, then far, and comes close.
        foreach (var (x, y, reach) in new[] { (10.5f, 10.5f, 5), (11, 10.5f, 5), (30.5f, 25.5f, 5), (30.5f, 25.5f, 2) })
        {
            var (min, max) = (new Vector3(x - reach, y - reach, 0), new Vector3(x + reach, y + reach, 0));
            // The same part follows all four views, so what it kept from the view before must not
            // leave gaps in the next.
            part.Follow(mesh, Matrix4x4.Identity, new Box(min, max));
            var drawn = new HashSet<Vector3>();
            for (var i = 0; i < part.Corners.Length; i += 3)
                drawn.Add(part.Vertices[part.Corners[i]].Position);
            for (var i = 0; i < size * size; i++)
            {
                var cell = new Vector3(i % size, i / size, 0);
                if (cell.X < max.X && cell.X + 1 > min.X && cell.Y < max.Y && cell.Y + 1 > min.Y)
                    Assert.Contains(cell, drawn);
            }
            // Allows a margin of 3 cells around the view: at reach 5 that is 16 by 16, or 256 of
            // the 1600 triangles.
            Assert.InRange(drawn.Count, 1, 4 * (reach + 3) * (reach + 3));
        }
    }

    [Fact]
    public void Shapes_fade_out_towards_a_soft_edge_of_the_clip_area()
    {
        // The clip area ends at y = 0.5, which leaves 2 by 1.5 of the square. The soft edge of 1
        // lies inside it: alpha is full up to y = -0.5 and falls to 0 at y = 0.5.
        m_Batch.PushClip(new Rect(-2, -2, 4, 2.5f), new Edges(0, 0, 0, 1), Matrix4x4.Identity);
        m_Batch.Add(Square(), Matrix4x4.Identity, Colour.White);

        Assert.Equal(3, Area(), 0.001f);
        foreach (var corner in m_Batch.Corners)
        {
            ref readonly var vertex = ref m_Batch.Vertices[corner];
            Assert.Equal(Math.Clamp(0.5f - vertex.Position.Y, 0, 1), vertex.Colour.A / 255f, 0.01f);
        }
    }

    [Fact]
    public void Nested_clip_areas_intersect_and_neighbours_stay_together()
    {
        m_Batch.PushClip(new Rect(-1, -1, 1, 2), Matrix4x4.Identity);
        m_Batch.PushClip(new Rect(-1, -1, 2, 1), Matrix4x4.Identity);
        m_Batch.Add(Square(), Matrix4x4.Identity, Colour.White);
        // The clips leave the left half and the lower half, which share a quarter of the square.
        Assert.Equal(1, Area(), 0.001f);

        m_Batch.PopClip();
        m_Batch.Add(Square(), Matrix4x4.Identity, Colour.White);
        m_Batch.PopClip();
        m_Batch.Add(Square(), Matrix4x4.Identity, Colour.White);

        Assert.Equal(1 + 2 + 4, Area(), 0.001f);
        // Clipping changes the vertices themselves, so a change of clip area need not split the
        // run.
        Assert.Equal(1, m_Batch.Runs.Length);
    }

    [Fact]
    public void Masks_that_lie_apart_are_drawn_together()
    {
        // Two equal masks are nested at each of five places. The squares are 2 wide and 2 apart,
        // so they touch without overlapping, and one mask entry per nesting depth is enough.
        for (var x = 0; x < 10; x += 2)
        {
            PushMask(x, 0);
            PushMask(x, 0);
            m_Batch.PopClip();
            m_Batch.PopClip();
        }
        Assert.Equal(2, m_Batch.Masks.Length);

        // This square overlaps those at x = 0 and x = 2, so it can't share their entry.
        PushMask(1, 1);
        Assert.Equal(3, m_Batch.Masks.Length);
    }

    private void PushMask(float x, float y) =>
        m_Batch.PushMask(Square(), new Rect(-1, -1, 2, 2), Matrix4x4.CreateTranslation(x, y, 0), Colour.White);

    private static Shape Square()
    {
        var shape = new Shape();
        shape.AddRectangle(new Rect(-1, -1, 2, 2), new Rect(0, 0, 1, 1), Colour.White);
        return shape;
    }

    /// <summary>
    /// Sums half the length of the cross product of two sides of each triangle. The absolute value
    /// makes the winding irrelevant, which mirrored clips may turn round; overlapping triangles
    /// count twice.
    /// </summary>
    private float Area()
    {
        var area = 0f;
        for (var i = 0; i < m_Batch.Corners.Length; i += 3)
        {
            var origin = At(i);
            var (a, b) = (At(i + 1) - origin, At(i + 2) - origin);
            area += MathF.Abs(a.X * b.Y - a.Y * b.X) / 2;
        }
        return area;

        Vector3 At(int corner) => m_Batch.Vertices[m_Batch.Corners[corner]].Position;
    }
}
