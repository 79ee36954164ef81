using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// The triangles of a large mesh that are in view or close to it. They are chosen again only when the view has left that
/// area.
/// </summary>
internal sealed class MeshPart
{
    /// <summary>Distance around the view up to which triangles are chosen, as a share of its size.</summary>
    private const float Margin = 0.2f;

    /// <summary>Share of its former size below which the view has become much smaller.</summary>
    private const float MuchSmaller = 0.7f;

    private readonly List<Vertex> m_Vertices = [];
    private readonly List<int> m_Corners = [];

    /// <summary>For each vertex of the mesh, the index of its copy; −1 for none.</summary>
    private int[] m_Copies = [];

    private Mesh? m_Mesh;
    private Matrix4x4 m_ToWorld;
    private Box m_Area;
    private float m_SeenWidth;

    public ReadOnlySpan<Vertex> Vertices => CollectionsMarshal.AsSpan(m_Vertices);

    public ReadOnlySpan<int> Corners => CollectionsMarshal.AsSpan(m_Corners);

    /// <param name="seen">The visible part of the world.</param>
    public void Follow(Mesh mesh, in Matrix4x4 toWorld, in Box seen)
    {
        var size = seen.Size;
        if (ReferenceEquals(mesh, m_Mesh) && toWorld == m_ToWorld && size.X >= MuchSmaller * m_SeenWidth
            && seen.Min.X >= m_Area.Min.X && seen.Min.Y >= m_Area.Min.Y
            && seen.Max.X <= m_Area.Max.X && seen.Max.Y <= m_Area.Max.Y)
            return;
        (m_Mesh, m_ToWorld, m_SeenWidth) = (mesh, toWorld, size.X);
        m_Area = new Box(seen.Min - Margin * size, seen.Max + Margin * size);
        Choose(mesh);
    }

    private void Choose(Mesh mesh)
    {
        m_Vertices.Clear();
        m_Corners.Clear();
        if (m_Copies.Length < mesh.Vertices.Length)
            m_Copies = new int[mesh.Vertices.Length];
        Array.Fill(m_Copies, -1);
        var vertices = mesh.Vertices;
        var corners = mesh.Corners;
        for (var i = 0; i < corners.Length; i += 3)
        {
            var triangle = corners.Slice(i, 3);
            var (a, b, c) = (Place(vertices[triangle[0]]), Place(vertices[triangle[1]]), Place(vertices[triangle[2]]));
            var (min, max) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
            if (max.X < m_Area.Min.X || min.X > m_Area.Max.X || max.Y < m_Area.Min.Y || min.Y > m_Area.Max.Y)
                continue;
            foreach (var corner in triangle)
            {
                if (m_Copies[corner] < 0)
                {
                    m_Copies[corner] = m_Vertices.Count;
                    m_Vertices.Add(vertices[corner]);
                }
                m_Corners.Add(m_Copies[corner]);
            }
        }
    }

    private Vector3 Place(in Vertex vertex) => Vector3.Transform(vertex.Position, m_ToWorld);
}
