/*
 * Holds triangles as vertices plus indices into them, checked once in the constructor so that
 * readers of the spans, such as MeshPart, can look up each corner without a check of their own.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A triangle mesh. Several renderers can share it.</summary>
public sealed class Mesh : EngineObject
{
    private readonly Vertex[] m_Vertices;
    private readonly int[] m_Corners;

    /// <param name="corners">Three indices of vertices for each triangle.</param>
    public Mesh(Vertex[] vertices, int[] corners)
    {
        if (corners.Length % 3 != 0 || corners.Any(c => c < 0 || c >= vertices.Length))
            throw new ArgumentException("Each triangle needs three corners out of the vertices.", nameof(corners));
        // The arrays are kept, not copied: changing them afterwards would bypass the check above
        // and leave Bounds outdated.
        m_Vertices = vertices;
        m_Corners = corners;
        // Aggregate without a seed throws on an empty sequence, so a mesh without vertices keeps
        // the default Bounds.
        if (vertices.Length > 0)
        {
            Bounds = new Box(
                vertices.Select(v => v.Position).Aggregate(Vector3.Min),
                vertices.Select(v => v.Position).Aggregate(Vector3.Max));
        }
    }

    public ReadOnlySpan<Vertex> Vertices => m_Vertices;

    public ReadOnlySpan<int> Corners => m_Corners;

    public Box Bounds { get; }

    /// <summary>Creates a rectangle with its centre at the origin.</summary>
    public static Mesh Rectangle(float width, float height, Colour colour)
    {
        // The same 0 or 1 serves as texture coordinate and position: with a width of 4, x becomes
        // -2 or 2.
        Vertex Corner(float x, float y) =>
            new(new Vector3((x - 0.5f) * width, (y - 0.5f) * height, 0), new Vector2(x, y), colour);
        return new Mesh([Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], [0, 1, 2, 0, 2, 3]);
    }
}
