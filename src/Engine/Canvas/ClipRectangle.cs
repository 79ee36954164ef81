using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Clips everything below it to its rectangle. Clipped parts get no pointer events either.</summary>
public sealed class ClipRectangle : CanvasComponent, IClip
{
    /// <summary>Distances from the edges over which the content fades out.</summary>
    public Edges Fade;

    void IClip.Open(VertexBatch batch) => batch.PushClip(Transform.Rect, Fade, Transform.LocalToWorld);

    bool IClip.Shows(Vector2 point) => Transform.Rect.Contains(point);
}
