/*
 * Swings an object around the local position and angles it had at the start. Frame adds sine
 * offsets to this stored base, not to the current values, so the movement doesn't drift. The sine
 * depends only on the clock, so after a pause the object continues where it would have been by
 * then, not where it stopped.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Bobbing movement on water. At a frequency of 1, a cycle takes two seconds.</summary>
public sealed class Floating : Component
{
    [Authored] internal float amplitude_updown = 0.5f;
    [Authored] internal float frequency_updown = 1;
    [Authored] internal float amplitude_sideways;
    [Authored] internal float frequency_sideways = 1;

    /// <summary>Degrees.</summary>
    [Authored] internal float amplitude_rotate = 0.5f;

    [Authored] internal float frequency_rotate = 1;
    [Authored] internal float sidewaysOffset;
    [Authored] internal float rotateOffset = 1;
    [Authored] internal float generalOffset;

    /// <summary>Pauses the movement while this object is inactive.</summary>
    [Authored] internal SceneObject? slaveEnablerTarget;

    private Vector3 m_BasePosition;
    private Vector3 m_BaseRotate;

    /// <summary>
    /// Later changes to these two values by other code are overwritten in Frame.
    /// </summary>
    protected override void Started() => (m_BasePosition, m_BaseRotate) = (Transform.LocalPosition, Transform.LocalAngles);

    protected override void Frame()
    {
        if (slaveEnablerTarget != null && !slaveEnablerTarget.IsActiveInTree)
            return;
        Transform.LocalPosition = m_BasePosition + new Vector3(
            amplitude_sideways * Swing(frequency_sideways, sidewaysOffset), amplitude_updown * Swing(frequency_updown, 0), 0);
        Transform.LocalAngles = m_BaseRotate + new Vector3(0, 0, amplitude_rotate * Swing(frequency_rotate, rotateOffset));
    }

    /// <summary>
    /// Offsets are radians: at equal frequencies, a rotateOffset of 1 puts the rotation about a
    /// sixth of a cycle ahead of the bobbing.
    /// </summary>
    private float Swing(float frequency, float offset) =>
        (float)Math.Sin(Runtime.Clock.PhysicsTime * Math.PI * frequency + generalOffset + offset);
}
