using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Mark that rises where a life was lost or a point was won, then fades and destroys itself.</summary>
public sealed class MGRisingMark : Component
{
    private const float Rise = 0.9f, AppearSeconds = 0.2f, StaySeconds = 0.9f, FadeSeconds = 0.4f;

    /// <summary>Keeps the mark inside the picture, in units from its centre.</summary>
    private static readonly Vector2 s_Edge = new(7.8f, 3.4f);

    [Authored] internal SpriteRenderer m_Look = null!;

    internal void Show(Vector3 place)
    {
        var start = new Vector3(Vector2.Clamp(place.AsVector2(), -s_Edge, s_Edge), 0);
        Transform.Position = start;
        var size = Transform.LocalScale;
        Transform.LocalScale = size * 0.4f;
        Transform.TweenScale(size, AppearSeconds).WithEase(Ease.OutBack).BoundTo(this);
        Transform.TweenPosition(start + new Vector3(0, Rise, 0), AppearSeconds + StaySeconds + FadeSeconds)
            .WithEase(Ease.OutQuadratic).BoundTo(this);
        new Sequence().AppendInterval(AppearSeconds + StaySeconds).Append(m_Look.TweenAlpha(0, FadeSeconds)).BoundTo(this);
        SceneObject.DestroyAfter(AppearSeconds + StaySeconds + FadeSeconds);
    }
}
