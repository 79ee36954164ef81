/*
 * Scales its object along one sine wave, then restores the initial scale and destroys itself.
 * Created stores that scale and derives a damping factor from the object's size, and Frame
 * advances the wave. Time and strength may be set after the component is added.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Squash-and-stretch animation that plays once and removes itself. It is weaker for large objects.</summary>
public sealed class PunchScale : Component
{
    private const float Depth = 0.1f;

    /// <summary>Width plus height up to which objects get the full effect.</summary>
    private const float FullSize = 5;

    private Vector3 m_InitialScale;
    private float m_Progress;
    private float m_PunchTime = 0.4f;
    private float m_PunchStrength = 1;
    private float m_PunchStrengthForSize;

    public void SetPunchStrength(float strength) => m_PunchStrength = strength;

    public void SetPunchTime(float time) => m_PunchTime = time;

    public void EndNowAndDelete()
    {
        Transform.LocalScale = m_InitialScale;
        IsEnabled = false;
        Destroy();
    }

    protected override void Created()
    {
        m_InitialScale = Transform.LocalScale;
        var bounds = MapStreamingUtils.CalculateStreamingBounds(SceneObject);
        // Up to a size of 5 the factor is 1; a building of 12 by 8 gets 5 / 20 = 0.25.
        m_PunchStrengthForSize = FullSize / Math.Max(bounds.Width + bounds.Height, FullSize);
    }

    protected override void Frame()
    {
        m_Progress += Runtime.Clock.FrameTime / m_PunchTime;
        if (m_Progress > 1)
        {
            EndNowAndDelete();
            return;
        }
        // After a quarter of the time the sine is 1, so at full effect and strength 1 the width is
        // 1.1 and the height 0.9 times the initial one.
        var squash = MathF.Sin(m_Progress * MathF.Tau) * Depth * m_PunchStrength * m_PunchStrengthForSize;
        Transform.LocalScale = m_InitialScale * new Vector3(1 + squash, 1 - squash, 1);
    }
}
