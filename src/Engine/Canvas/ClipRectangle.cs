using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Cuts everything below it at the edges of its rectangle. What is cut away takes no fingers either.</summary>
public sealed class ClipRectangle : CanvasComponent, IClip
{
    void IClip.Open(VertexBatch batch) => batch.PushClip(Transform.Rect, Transform.LocalToWorld);

    bool IClip.Shows(Vector2 point) => Transform.Rect.Contains(point);
}
