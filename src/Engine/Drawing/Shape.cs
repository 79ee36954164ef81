using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Vertices and triangles in the space of their owner. Kept between frames and filled again when the owner changes,
/// without allocating memory.
/// </summary>
public sealed class Shape
{
    private readonly List<DrawRun> m_Runs = [];
    private Vertex[] m_Vertices = [];
    private int[] m_Corners = [];
    private int m_VertexCount;
    private int m_CornerCount;
    private DrawRun m_Next;

    public ReadOnlySpan<Vertex> Vertices => m_Vertices.AsSpan(0, m_VertexCount);

    /// <summary>Three indices of vertices for each triangle.</summary>
    public ReadOnlySpan<int> Corners => m_Corners.AsSpan(0, m_CornerCount);

    /// <summary>Draw calls; neighbours with equal settings are merged.</summary>
    public ReadOnlySpan<DrawRun> Runs => CollectionsMarshal.AsSpan(m_Runs);

    /// <summary>
    /// True when parts of the shape overlap. When faded, it is then drawn as a whole first, so that they do not shine
    /// through.
    /// </summary>
    public bool Overlaps { get; set; }

    /// <summary>Returns the world bounds of all vertices, or the owner's position when there are none.</summary>
    internal Box BoundsFor(Transform owner)
    {
        if (m_VertexCount == 0)
            return new Box(owner.Position, owner.Position);
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var vertex in Vertices)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        return new Box(min, max).Transform(owner.LocalToWorld);
    }

    public void Clear()
    {
        Overlaps = false;
        m_Runs.Clear();
        m_VertexCount = 0;
        m_CornerCount = 0;
        Use(null, null);
    }

    /// <summary>Sets the material and texture of what is added next.</summary>
    public void Use(Material? material, Texture? texture) => Use(new DrawRun(material, texture));

    /// <summary>Sets the draw call of what is added next.</summary>
    internal void Use(in DrawRun next) => m_Next = next;

    /// <returns>Index of the vertex, for the triangles.</returns>
    public int Add(in Vertex vertex)
    {
        AddVertices(1)[0] = vertex;
        return m_VertexCount - 1;
    }

    public void AddTriangle(int a, int b, int c)
    {
        var corners = AddCorners(3);
        corners[0] = a;
        corners[1] = b;
        corners[2] = c;
    }

    /// <param name="texturePoints">As fractions of the texture.</param>
    public void AddRectangle(Rect place, Rect texturePoints, PackedColour colour)
    {
        var first = m_VertexCount;
        AddVertices(4);
        SetRectangle(first, place, texturePoints, colour);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }

    /// <param name="place">Transforms from the space of the sprite, whose pivot is the origin.</param>
    internal void AddSprite(Sprite sprite, in Matrix3x2 place, PackedColour colour)
    {
        var size = sprite.Size;
        var origin = Vector2.Transform(-sprite.Pivot / sprite.PixelsPerUnit, place);
        var right = size.X * new Vector2(place.M11, place.M12);
        var up = size.Y * new Vector2(place.M21, place.M22);
        var points = sprite.TexturePoints;
        var (lowPoint, highPoint) = (points.Min, points.Max);

        var first = m_VertexCount;
        var vertices = AddVertices(4);
        vertices[0] = new Vertex(new Vector3(origin, 0), lowPoint, colour);
        vertices[1] = new Vertex(new Vector3(origin + up, 0), new Vector2(lowPoint.X, highPoint.Y), colour);
        vertices[2] = new Vertex(new Vector3(origin + right + up, 0), highPoint, colour);
        vertices[3] = new Vertex(new Vector3(origin + right, 0), new Vector2(highPoint.X, lowPoint.Y), colour);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }

    /// <summary>Changes a rectangle that was added before.</summary>
    /// <param name="first">Index of its first vertex.</param>
    internal void SetRectangle(int first, Rect place, Rect texturePoints, PackedColour colour)
    {
        var vertices = m_Vertices.AsSpan(first, 4);
        var (low, high) = (place.Min, place.Max);
        var (lowPoint, highPoint) = (texturePoints.Min, texturePoints.Max);
        vertices[0] = new Vertex(new Vector3(low, 0), lowPoint, colour);
        vertices[1] = new Vertex(new Vector3(low.X, high.Y, 0), new Vector2(lowPoint.X, highPoint.Y), colour);
        vertices[2] = new Vertex(new Vector3(high, 0), highPoint, colour);
        vertices[3] = new Vertex(new Vector3(high.X, low.Y, 0), new Vector2(highPoint.X, lowPoint.Y), colour);
    }

    internal Span<Vertex> VerticesFrom(int first) => m_Vertices.AsSpan(first..m_VertexCount);

    /// <summary>Transforms all vertices from this one on.</summary>
    internal void Place(int first, in Matrix3x2 place)
    {
        foreach (ref var vertex in VerticesFrom(first))
        {
            var point = Vector2.Transform(new Vector2(vertex.Position.X, vertex.Position.Y), place);
            vertex.Position = new Vector3(point, vertex.Position.Z);
        }
    }

    /// <summary>Reserves vertices, to be set before anything else is added.</summary>
    internal Span<Vertex> AddVertices(int count) => Take(ref m_Vertices, ref m_VertexCount, count);

    /// <summary>Removes the last vertices, which no triangle may use yet.</summary>
    internal void RemoveVertices(int count) => m_VertexCount -= count;

    /// <summary>Reserves corners for whole triangles, to be set before anything else is added.</summary>
    internal Span<int> AddCorners(int count)
    {
        if (m_Runs.Count > 0 && m_Runs[^1] is var last && last.IsLike(m_Next))
            m_Runs[^1] = last with { Count = last.Count + count };
        else
            m_Runs.Add(m_Next with { First = m_CornerCount, Count = count });
        return Take(ref m_Corners, ref m_CornerCount, count);
    }

    private static Span<T> Take<T>(ref T[] array, ref int used, int count)
    {
        if (used + count > array.Length)
            Array.Resize(ref array, Math.Max(used + count, array.Length * 2));
        used += count;
        return array.AsSpan(used - count, count);
    }
}
