/*
 * Frame turns the local time into a share of a full turn for each hand and writes that as the time
 * of the hand's animation. StartReaction only sets m_SpinTime; Frame counts it down and adds the
 * spin to the real time, and no new spin can start until it reaches zero.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Clock that shows the player's local time. A tap spins the hands. Each hand is a figure whose animation is one full
/// turn.
/// </summary>
public sealed class RealDeviceTimeAnalogClock : TapReaction
{
    [Authored] internal SkeletonAnimation hourHand;
    [Authored] internal SkeletonAnimation minuteHand;
    [Authored] internal SkeletonAnimation secondHand;

    /// <summary>Seconds.</summary>
    [Authored] internal float tapSpinTime = 1;

    [Authored] internal ValueTween.Type spinTween = ValueTween.Type.Cubic_EaseOut;

    private float m_SpinTime;

    public override bool CouldStartReaction() => m_SpinTime <= 0;

    public override void StartReaction(Vector2 hitPt) => m_SpinTime = tapSpinTime;

    protected override void Started()
    {
        foreach (var hand in new[] { hourHand, minuteHand })
            hand.TimeScale = 0;
    }

    protected override void Frame()
    {
        var now = Runtime.Clock.LocalDate;
        var second = now.Second / 60f;
        var minute = (second + now.Minute) / 60;
        // At 15:30:00 minute is 0.5 and hour is 3.5 / 12, about 0.29 of a turn.
        var hour = (minute + now.Hour) % 12 / 12;
        if (m_SpinTime > 0)
        {
            m_SpinTime = Math.Max(m_SpinTime - Runtime.Clock.FrameTime, 0);
            // The hands make whole turns, the second hand backwards, so they end on the current
            // time without a jump.
            var turn = ValueTween.Get(1 - m_SpinTime / tapSpinTime, spinTween);
            (hour, minute, second) = (Turn(hour + turn), Turn(minute + 2 * turn), Turn(second - turn));
        }
        Show(hourHand, hour);
        Show(minuteHand, minute);
        Show(secondHand, second);
    }

    /// <summary>
    /// Wraps into one turn, also below zero: -0.25 becomes 0.75.
    /// </summary>
    private static float Turn(float turns) => turns - MathF.Floor(turns);

    private static void Show(SkeletonAnimation hand, float share)
    {
        if (hand.State?.GetCurrent(0) is { } entry)
            entry.TrackTime = Math.Clamp(share, 0, 1) * (entry.AnimationEnd - entry.AnimationStart);
    }
}
