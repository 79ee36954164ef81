using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Clips everything below it to its rectangle. Clipped parts get no pointer events either.</summary>
public sealed class ClipRectangle : CanvasComponent, IClip
{
    /// <summary>Distances from the edges over which the content fades out.</summary>
    public Edges Fade;

    void IClip.Open(VertexBatch batch) => batch.PushClip(Transform.Rect, Fade, Transform.LocalToWorld);

    bool IClip.Shows(Vector2 point) => Transform.Rect.Contains(point);

    /// <summary>
    /// Returns whether the content below this object is more than half faded at a point, where it takes no pointer events.
    /// </summary>
    internal bool Fades(Vector2 point)
    {
        var (low, high) = (2 * (point - Transform.Rect.Min), 2 * (Transform.Rect.Max - point));
        return low.X < Fade.Left || low.Y < Fade.Bottom || high.X < Fade.Right || high.Y < Fade.Top;
    }
}
