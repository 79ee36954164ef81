/*
 * Adds a sine wave to the position and size that root had at the start. Started stores both, and
 * each frame sets them anew from the stored values plus the current swing, so nothing adds up over
 * time and other changes to root's local position or scale are overwritten.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes an object wobble in position and size.</summary>
public sealed class WobbleEffect : Component
{
    [Authored] internal Transform root = null!;
    [Authored] internal float amplitude_PosX = 0.5f;
    [Authored] internal float amplitude_PosY = 0.5f;
    [Authored] internal float amplitude_ScaleX = 0.5f;
    [Authored] internal float amplitude_ScaleY = 0.5f;
    [Authored] internal float frequency_PosX = 1;
    [Authored] internal float frequency_PosY = 1;
    [Authored] internal float frequency_ScaleX = 1;
    [Authored] internal float frequency_ScaleY = 1;
    [Authored] internal float generalOffset_PosX;
    [Authored] internal float generalOffset_PosY;

    private Vector3 m_OldPos;
    private Vector3 m_OldScale;

    protected override void Started() => (m_OldPos, m_OldScale) = (root.LocalPosition, root.LocalScale);

    protected override void Frame()
    {
        root.LocalPosition = m_OldPos + new Vector3(
            amplitude_PosX * Swing(frequency_PosX, generalOffset_PosX),
            amplitude_PosY * Swing(frequency_PosY, generalOffset_PosY), 0);
        root.LocalScale = m_OldScale + new Vector3(
            amplitude_ScaleX * Swing(frequency_ScaleX, 0), amplitude_ScaleY * Swing(frequency_ScaleY, 0), 0);
    }

    /// <summary>
    /// Stays between -1 and 1 and repeats after 2 / frequency. With frequency 1 and offset 0 it is
    /// 0 at time 0, 1 at 0.5 and -1 at 1.5. The offset is in radians.
    /// </summary>
    private static float Swing(float frequency, float offset) =>
        (float)Math.Sin(Runtime.Clock.PhysicsTime * Math.PI * frequency + offset);
}
