using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>One frame of an animation that is being made.</summary>
/// <param name="share">Progress of the clip: 0 for the first frame, always below 1.</param>
internal sealed class FrameDraft(Artwork art, float share)
{
    private readonly List<Vertex> m_Vertices = [];
    private readonly List<int> m_Corners = [];

    /// <summary>First vertex and scale of the most enlarged drawing so far.</summary>
    private (int FirstVertex, float Scale) m_Largest;

    public float Share { get; } = share;

    /// <summary>
    /// The engine picks the mipmap of a mesh by its first triangle. An empty triangle along an edge of the most
    /// enlarged drawing goes first, so that a tiny part does not blur the rest.
    /// </summary>
    private int[] Corners => m_Largest.FirstVertex is > 0 and var first
        ? [first, first + 1, first, .. m_Corners]
        : [.. m_Corners];

    /// <summary>Adds a drawing in front of all others.</summary>
    /// <param name="place">Position of the drawing's origin in pixels, y down.</param>
    /// <param name="angle">Clockwise, in degrees.</param>
    public FrameDraft Show(
        string drawing, Vector2 place = default, float alpha = 1, Vector2? scale = null, float angle = 0)
    {
        var sprite = art.SpriteOf(drawing);
        var toFrame = Matrix3x2.CreateScale(scale ?? Vector2.One)
            * Matrix3x2.CreateRotation(float.DegreesToRadians(-angle))
            * Matrix3x2.CreateTranslation(new Vector2(place.X, -place.Y) / Artwork.PixelsPerUnit);
        var low = -sprite.Pivot / sprite.PixelsPerUnit;
        var (first, size) = (m_Vertices.Count, Math.Abs(scale?.Y ?? 1) / sprite.PixelsPerUnit);
        if (size > m_Largest.Scale)
            m_Largest = (first, size);
        foreach (var corner in new Vector2[] { new(0, 0), new(0, 1), new(1, 1), new(1, 0) })
        {
            var point = Vector2.Transform(low + corner * sprite.Size, toFrame);
            var texturePoint = sprite.TexturePoints.Min + corner * sprite.TexturePoints.Size;
            m_Vertices.Add(new Vertex(new Vector3(point, 0), texturePoint, Colour.White.WithAlpha(alpha)));
        }
        m_Corners.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        return this;
    }

    public Mesh ToMesh() => new([.. m_Vertices], Corners);

    /// <param name="area">In drawing pixels, y down.</param>
    public CanvasMeshData ToCanvasMesh(Rect area)
    {
        var middle = new Vector2(area.X + area.Width / 2, -area.Y - area.Height / 2);
        var bounds = ToMesh().Bounds;
        return new CanvasMeshData
        {
            vertices = [.. m_Vertices.Select(vertex => ToElement(vertex.Position))],
            uv = [.. m_Vertices.Select(vertex => vertex.TexturePoint)],
            colors32 = [.. m_Vertices.Select(vertex => (Colour)vertex.Colour)],
            triangles = Corners,
            bounds = new Box(ToElement(bounds.Min), ToElement(bounds.Max)),
        };

        Vector3 ToElement(Vector3 point) =>
            new((new Vector2(point.X, point.Y) * Artwork.PixelsPerUnit - middle) / area.Size, 0);
    }
}
