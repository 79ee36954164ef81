using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Clips everything below it to its rectangle. Clipped parts get no pointer events either.</summary>
public sealed class ClipRectangle : CanvasComponent, IClip
{
    void IClip.Open(VertexBatch batch) => batch.PushClip(Transform.Rect, Transform.LocalToWorld);

    bool IClip.Shows(Vector2 point) => Transform.Rect.Contains(point);
}
