/*
 * Computes the motions and applies them to scene nodes. Motion keeps three phases per object,
 * moves them on by elapsed time and passes them to the static functions, which hold no state.
 * Modes selects the functions' branches and can be shared by several Motion objects.
 */
using System.Numerics;

namespace Marrowick.Game;

/// <remarks>
/// Automatic movement, rotation and scaling. Each is a function of a phase in the range from 0 to below 1.
/// </remarks>
public sealed partial class TestAssetResolutions
{
    /// <summary>
    /// Here speed is the step of one frame, in cycles. A phase of 0.9 and a step of 0.25 give 1.15,
    /// which wraps to 0.15.
    /// </summary>
    public static float AdvanceWrappedPercentage(float percent, float speed)
    {
        var sum = percent + speed;
        return sum - MathF.Floor(sum);
    }

    /// <summary>
    /// A radius of 100 moves a circle 100 units from the centre but a square only 50 to each side,
    /// as the unit square reaches from -0.5 to 0.5.
    /// </summary>
    public static Vector2 GetPositionForMoveMode(MoveMode mode, float radius, float t) => mode switch
    {
        MoveMode.Circle => radius * SampleUnitCircle(t),
        MoveMode.Square => radius * SampleUnitSquare(t),
        _ => Vector2.Zero,
    };

    /// <returns>In degrees.</returns>
    public static float GetRotationForRotateMode(RotateMode mode, float t, float range) => mode switch
    {
        RotateMode.Full => 360 * t,
        RotateMode.Partial when t <= 0.25f => 4 * t * range,
        RotateMode.Partial when t <= 0.5f => (1 - 4 * (t - 0.25f)) * range,
        RotateMode.Partial when t <= 0.75f => -4 * (t - 0.5f) * range,
        RotateMode.Partial => -(1 - 4 * (t - 0.75f)) * range,
        _ => 0,
    };

    public static float GetScaleForScaleMode(ScaleMode mode, float t, float min, float max)
    {
        if (mode != ScaleMode.Scale)
            return 1;
        // Rises from 0 to 1 and falls back. Between 0.75 and 1.25, phases 0, 0.25, 0.5 and 0.75
        // give scales 0.75, 1, 1.25 and 1.
        var share = t <= 0.5f ? 2 * t : 1 - 2 * (t - 0.5f);
        return min + (max - min) * Math.Clamp(share, 0, 1);
    }

    public static Vector2 SampleUnitCircle(float t) => new(MathF.Cos(2 * MathF.PI * t), MathF.Sin(2 * MathF.PI * t));

    /// <summary>
    /// Position on the outline of a unit square around the origin, clockwise from its upper left corner.
    /// </summary>
    public static Vector2 SampleUnitSquare(float t)
    {
        const float half = 0.5f;
        // Each side takes a quarter of the phase, hence the factor 4. The branches meet at the
        // corners, so the path has no jumps.
        return t switch
        {
            <= 0.25f => new Vector2(4 * t - half, half),
            <= 0.5f => new Vector2(half, half - 4 * (t - 0.25f)),
            <= 0.75f => new Vector2(half - 4 * (t - 0.5f), -half),
            _ => new Vector2(-half, 4 * (t - 0.75f) - half),
        };
    }

    /// <summary>Animated object with the phases of its motions.</summary>
    private sealed class Motion(
        float moveSpeed, float moveRadius, float rotateSpeed, float rotateRange, float scaleSpeed, float scaleMin,
        float scaleMax)
    {
        private float m_Move;
        private float m_Rotate;
        private float m_Scale;

        /// <summary>
        /// Overwrites the node's local position, rotation and scale, so a mode of None puts it back
        /// to the centre, upright and at scale 1.
        /// </summary>
        public void Advance(Engine.Transform node, Modes modes, float time)
        {
            // Phases also advance while their mode is None, so a motion switched on later starts
            // somewhere within its cycle.
            m_Move = AdvanceWrappedPercentage(m_Move, time * moveSpeed);
            m_Rotate = AdvanceWrappedPercentage(m_Rotate, time * rotateSpeed);
            m_Scale = AdvanceWrappedPercentage(m_Scale, time * scaleSpeed);
            node.LocalPosition = new Vector3(GetPositionForMoveMode(modes.Move, moveRadius, m_Move), 0);
            node.LocalAngles = new Vector3(0, 0, GetRotationForRotateMode(modes.Rotate, m_Rotate, rotateRange));
            var scale = GetScaleForScaleMode(modes.Scale, m_Scale, scaleMin, scaleMax);
            node.LocalScale = new Vector3(scale, scale, 1);
        }
    }

    /// <summary>Current motions of a group.</summary>
    private sealed class Modes
    {
        public MoveMode Move;
        public RotateMode Rotate;
        public ScaleMode Scale;
    }
}
