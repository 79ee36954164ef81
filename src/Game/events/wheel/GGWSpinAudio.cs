/*
 * Turns the wheel's speed in each frame into a level up to 1, which decides whether the sound
 * starts, changes or stops. MeasureSpeed takes the physics velocity when there is one and
 * otherwise averages the rotation of recent frames. It has to run in each frame, because it
 * compares the rotation with the one it stored the last time.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Rattling sound of the wheel, which gets louder with speed.</summary>
public sealed class GGWSpinAudio : Component
{
    private const int MostSpeeds = 10;
    private const float LoudestSpeed = 500, LeastLevel = 0.01f;

    [Authored] internal RigidBody m_Wheel = null!;

    private readonly Queue<float> m_RecentSpeeds = new();
    private AudioEventInstance? m_Sound;
    private float m_LastRotation;

    protected override void Frame()
    {
        var level = Math.Min(MathF.Abs(MeasureSpeed()) / LoudestSpeed, 1);
        // A speed of 5 gives 5 / 500 = 0.01, which still counts as silence.
        if (level <= LeastLevel)
        {
            Stop();
            return;
        }
        if (m_Sound?.IsPlaying() != true)
            m_Sound = AudioManager.Instance.PlaySound("event:/sfx/gGW/WheelSpin");
        m_Sound?.SetParameterValue("Speed", level);
    }

    protected override void Disabled() => Stop();

    /// <summary>Measures the rotation, because a dragged wheel has no angular velocity.</summary>
    private float MeasureSpeed()
    {
        var (before, rotation) = (m_LastRotation, m_Wheel.Rotation);
        m_LastRotation = rotation;
        if (m_Wheel.AngularVelocity > 0)
        {
            // Speeds from an earlier drag must not enter the average of the next one.
            m_RecentSpeeds.Clear();
            return m_Wheel.AngularVelocity;
        }
        if (m_RecentSpeeds.Count >= MostSpeeds)
            m_RecentSpeeds.Dequeue();
        m_RecentSpeeds.Enqueue(MathF.Abs(rotation - before) / Runtime.Clock.FrameTime);
        return m_RecentSpeeds.Average();
    }

    private void Stop()
    {
        if (m_Sound?.IsPlaying() == true)
            m_Sound.DoStop();
        m_Sound = null;
    }
}
