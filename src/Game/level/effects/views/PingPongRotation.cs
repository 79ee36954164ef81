/*
 * Swings an object between two angles on each enabled axis. Frame advances a separate time per
 * axis through Swing, then writes the angles to the transform if one has changed.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Rotates its object back and forth on the selected axes.</summary>
public sealed class PingPongRotation : Component
{
    [Authored] internal AxisConfig xAxisConfig = new();
    [Authored] internal AxisConfig yAxisConfig = new();
    [Authored] internal AxisConfig zAxisConfig = new();

    private Vector3 m_Angles;
    private Vector3 m_Times;

    protected override void Frame()
    {
        var previous = m_Angles;
        Swing(xAxisConfig, ref m_Times.X, ref m_Angles.X);
        Swing(yAxisConfig, ref m_Times.Y, ref m_Angles.Y);
        Swing(zAxisConfig, ref m_Times.Z, ref m_Angles.Z);
        // The three angles are written together, so a disabled axis contributes its last value,
        // which is 0 at first.
        if (m_Angles != previous)
            Transform.Angles = m_Angles;
    }

    private static void Swing(AxisConfig axis, ref float time, ref float angle)
    {
        if (!axis.enabled)
            return;
        time += Runtime.Clock.FrameTime * axis.speed;
        // Rises and falls linearly with a period of 2: times 0, 0.5, 1, 1.5 and 2 give 0, 0.5, 1,
        // 0.5 and 0.
        var share = 1 - MathF.Abs(time - MathF.Floor(time / 2) * 2 - 1);
        // The cubic slows the swing near both ends: a share of 0.25 becomes about 0.16, or 14
        // degrees between 0 and 90.
        angle = float.Lerp(axis.minAngle, axis.maxAngle, share * share * (3 - 2 * share));
    }

    public sealed class AxisConfig
    {
        public bool enabled;
        public float minAngle;
        public float maxAngle = 90;

        /// <summary>Swings per second, from one end to the other.</summary>
        public float speed = 1;
    }
}
