/*
 * Moves a transform along straight segments by distance covered, so long segments take more of the
 * progress than short ones. Begin measures the way from the current position; Show then finds the
 * segment for a share of it.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Leads an object through points of the world, always at the same pace.</summary>
internal sealed class PathTween : Tween
{
    private readonly Transform m_Target;
    private readonly Vector3[] m_Points;
    private float m_Way;

    public PathTween(Transform target, ReadOnlySpan<Vector3> points, float seconds)
    {
        m_Target = target;
        // Slot 0 is kept for the start position, which Begin fills in.
        m_Points = [default, .. points];
        Length = Math.Max(0, seconds);
    }

    private protected override bool HasLostTarget => m_Target.IsGone || base.HasLostTarget;

    private protected override float Length { get; }

    private protected override void Begin()
    {
        m_Points[0] = m_Target.Position;
        m_Way = 0;
        for (var i = 1; i < m_Points.Length; i++)
            m_Way += Vector3.Distance(m_Points[i - 1], m_Points[i]);
    }

    private protected override void Show(float share)
    {
        var rest = share * m_Way;
        for (var i = 1; i < m_Points.Length; i++)
        {
            var step = Vector3.Distance(m_Points[i - 1], m_Points[i]);
            // With segments of 3 and 1, share 0.875 gives 3.5: 3 is subtracted, and 0.5 is halfway
            // along the second. The last segment also takes any excess from easing, and Lerp
            // extrapolates beyond its end.
            if (rest <= step || i == m_Points.Length - 1)
            {
                m_Target.Position = step > 0 ? Vector3.Lerp(m_Points[i - 1], m_Points[i], rest / step) : m_Points[i];
                return;
            }
            rest -= step;
        }
    }
}
