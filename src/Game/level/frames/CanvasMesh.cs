/*
 * Fill turns the frame's vertices into a shape the size of the element's rectangle, offset by its
 * pivot. TransformVertex and InverseTransformVertex convert single points between frame and world
 * by way of the frame's bounds, using only x and y of the flat coordinates.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Draws a frame stretched over its rectangle.</summary>
public sealed class CanvasMesh : CanvasElement
{
    [Authored] private CanvasMeshData? m_CanvasMeshData;

    public CanvasMeshData? Mesh
    {
        get => m_CanvasMeshData;
        set => Set(ref m_CanvasMeshData, value);
    }

    /// <summary>Converts a vertex from frame space to world space.</summary>
    public Vector3 TransformVertex(Vector3 vertex)
    {
        var (low, size) = FrameArea;
        // The vertex becomes a share of the bounds, then an offset from the pivot. With bounds
        // from −0.5 to 0.5, pivot 0.5 and width 200, x = 0.25 gives (0.75 − 0.5) × 200 = 50.
        var local = ((new Vector2(vertex.X, vertex.Y) - low) / size - Transform.Pivot) * Transform.Rect.Size;
        return Transform.ToWorld(new Vector3(local, 0));
    }

    public Vector3 InverseTransformVertex(Vector3 vertex)
    {
        var (low, size) = FrameArea;
        var local = Transform.FromWorld(vertex);
        var share = new Vector2(local.X, local.Y) / Transform.Rect.Size + Transform.Pivot;
        return new Vector3(share * size + low, 0);
    }

    protected override void Fill(Shape shape)
    {
        if (m_CanvasMeshData == null)
            return;
        var frame = m_CanvasMeshData;
        var (count, size) = (frame.vertices.Length, Transform.Rect.Size);
        for (var i = 0; i < count; i++)
        {
            // Adding 0.5 shifts the range to 0 to 1. With pivot 0.5 and width 200, x = −0.5 lands
            // at −100, the left edge.
            var place = new Vector2(frame.vertices[i].X + 0.5f, frame.vertices[i].Y + 0.5f) - Transform.Pivot;
            shape.Add(new Vertex(
                new Vector3(place * size, 0),
                frame.uv.Length < count ? Vector2.Zero : frame.uv[i],
                frame.colors32.Length < count ? Colour.White : frame.colors32[i]));
        }
        // One or two leftover indices are ignored, so 7 indices give 2 triangles.
        for (var i = 0; i + 2 < frame.triangles.Length; i += 3)
            shape.AddTriangle(frame.triangles[i], frame.triangles[i + 1], frame.triangles[i + 2]);
    }

    private (Vector2 Low, Vector2 Size) FrameArea
    {
        get
        {
            var bounds = m_CanvasMeshData == null ? default : m_CanvasMeshData.bounds;
            return (new Vector2(bounds.Min.X, bounds.Min.Y), new Vector2(bounds.Size.X, bounds.Size.Y));
        }
    }
}
