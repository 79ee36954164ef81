using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Everything that one camera sees, in the order of drawing. Neighbours that are drawn alike become one
/// <see cref="DrawRun"/>. Filled anew for each camera, without making garbage.
/// </summary>
public sealed class VertexBatch
{
    private readonly List<DrawRun> m_Runs = [];
    private Vertex[] m_Vertices = new Vertex[4096];
    private int[] m_Corners = new int[6144];
    private int m_VertexCount;
    private int m_CornerCount;

    /// <summary>Placed in the world.</summary>
    public ReadOnlySpan<Vertex> Vertices => m_Vertices.AsSpan(0, m_VertexCount);

    /// <summary>Three places in the list of vertices for each triangle.</summary>
    public ReadOnlySpan<int> Corners => m_Corners.AsSpan(0, m_CornerCount);

    public ReadOnlySpan<DrawRun> Runs => CollectionsMarshal.AsSpan(m_Runs);

    internal void Clear()
    {
        m_Runs.Clear();
        m_VertexCount = 0;
        m_CornerCount = 0;
    }

    internal void Add(
        ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> corners, in Matrix4x4 toWorld, Material? material)
    {
        if (corners.IsEmpty)
            return;
        var placed = Take(ref m_Vertices, ref m_VertexCount, vertices.Length);
        for (var i = 0; i < vertices.Length; i++)
            placed[i] = vertices[i] with { Position = Vector3.Transform(vertices[i].Position, toWorld) };

        var first = m_VertexCount - vertices.Length;
        var joined = Take(ref m_Corners, ref m_CornerCount, corners.Length);
        for (var i = 0; i < corners.Length; i++)
            joined[i] = first + corners[i];

        Extend(material, corners.Length);
    }

    private void Extend(Material? material, int corners)
    {
        if (!Live.Exists(material))
            material = null;
        if (m_Runs.Count > 0 && ReferenceEquals(m_Runs[^1].Material, material))
            m_Runs[^1] = m_Runs[^1] with { Count = m_Runs[^1].Count + corners };
        else
            m_Runs.Add(new DrawRun(material, m_CornerCount - corners, corners));
    }

    private static Span<T> Take<T>(ref T[] array, ref int used, int count)
    {
        if (used + count > array.Length)
            Array.Resize(ref array, Math.Max(used + count, array.Length * 2));
        used += count;
        return array.AsSpan(used - count, count);
    }
}
