using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Vertices and triangles in the space of their owner. It is filled when its owner changes and kept between frames;
/// filling it anew makes no garbage.
/// </summary>
public sealed class Shape
{
    private readonly List<DrawRun> m_Runs = [];
    private Vertex[] m_Vertices = [];
    private int[] m_Corners = [];
    private int m_VertexCount;
    private int m_CornerCount;
    private Material? m_Material;
    private Texture? m_Texture;
    private int m_Mask;
    private int m_Copy;

    public ReadOnlySpan<Vertex> Vertices => m_Vertices.AsSpan(0, m_VertexCount);

    /// <summary>Three places in the list of vertices for each triangle.</summary>
    public ReadOnlySpan<int> Corners => m_Corners.AsSpan(0, m_CornerCount);

    /// <summary>Neighbours that are drawn alike are one.</summary>
    public ReadOnlySpan<DrawRun> Runs => CollectionsMarshal.AsSpan(m_Runs);

    public void Clear()
    {
        m_Runs.Clear();
        m_VertexCount = 0;
        m_CornerCount = 0;
        Use(null, null);
    }

    /// <summary>What is added next is drawn with these.</summary>
    public void Use(Material? material, Texture? texture) => Use(material, texture, mask: 0, copy: 0);

    /// <param name="mask">As in <see cref="DrawRun.Mask"/>.</param>
    /// <param name="copy">As in <see cref="DrawRun.Copy"/>.</param>
    internal void Use(Material? material, Texture? texture, int mask, int copy)
    {
        m_Material = material;
        m_Texture = texture;
        m_Mask = mask;
        m_Copy = copy;
    }

    /// <returns>Its place, for the triangles.</returns>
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

    /// <param name="texturePoints">In shares of the texture.</param>
    public void AddRectangle(Rect place, Rect texturePoints, PackedColour colour)
    {
        var (first, low, high) = (m_VertexCount, place.Min, place.Max);
        var (lowPoint, highPoint) = (texturePoints.Min, texturePoints.Max);
        var vertices = AddVertices(4);
        vertices[0] = new Vertex(new Vector3(low, 0), lowPoint, colour);
        vertices[1] = new Vertex(new Vector3(low.X, high.Y, 0), new Vector2(lowPoint.X, highPoint.Y), colour);
        vertices[2] = new Vertex(new Vector3(high, 0), highPoint, colour);
        vertices[3] = new Vertex(new Vector3(high.X, low.Y, 0), new Vector2(highPoint.X, lowPoint.Y), colour);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first, first + 2, first + 3);
    }

    /// <summary>Room for vertices, to be filled before anything else is added.</summary>
    internal Span<Vertex> AddVertices(int count) => Take(ref m_Vertices, ref m_VertexCount, count);

    /// <summary>Room for whole triangles, to be filled before anything else is added.</summary>
    internal Span<int> AddCorners(int count)
    {
        if (m_Runs.Count > 0 && m_Runs[^1] is var last
            && ReferenceEquals(last.Material, m_Material) && ReferenceEquals(last.Texture, m_Texture)
            && last.Mask == m_Mask && last.Copy == m_Copy)
            m_Runs[^1] = last with { Count = last.Count + count };
        else
            m_Runs.Add(new DrawRun(m_Material, m_Texture, m_CornerCount, count, m_Mask, m_Copy));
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
