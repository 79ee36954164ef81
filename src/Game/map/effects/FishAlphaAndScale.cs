/*
 * Lets the colour, size and animation speed of an object drift between two authored ends. Frame
 * gets a share from Wander for colour and size together, and a second one, with its own speed and
 * periods, for the skeleton. Created picks the phase before it runs Frame once, so the first
 * values already use it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shadow of a fish that rises and sinks and changes its speed.</summary>
public sealed class FishAlphaAndScale : Component
{
    [Authored] internal Colour color1 = Colour.White.WithAlpha(0.5f);
    [Authored] internal Colour color2 = Colour.White.WithAlpha(0.05f);
    [Authored] internal float scale1 = 1;
    [Authored] internal float scale2 = 0.7f;
    /// <summary>
    /// Multiplies the time, so a larger value makes the swing faster.
    /// </summary>
    [Authored] internal float sine1Period = 1.3f;
    [Authored] internal float sine2Period = 3;
    [Authored] internal float sineSpeed = 0.1f;
    [Authored] internal float animSpd1 = 1.2f;
    [Authored] internal float animSpd2 = 0.2f;
    [Authored] internal float animSine1Period = 1.3f;
    [Authored] internal float animSine2Period = 3;
    [Authored] internal float animSineSpeed = 0.3f;

    private float m_Phase;

    protected override void Created()
    {
        // Shifts the clock for this object, so that several fish don't move in step.
        m_Phase = Runtime.Random.Range(0f, 999f);
        Frame();
    }

    protected override void Frame()
    {
        var renderer = GetComponent<Renderer>();
        if (renderer != null && renderer.HasColour())
        {
            var depth = Wander(sineSpeed, sine1Period, sine2Period);
            renderer.SetColour(Colour.Mix(color1, color2, depth));
            var size = float.Lerp(scale1, scale2, depth);
            var old = Transform.LocalScale;
            // Keeps the sign of each axis, so a mirrored fish with X at -1 shrinks to -0.7 and
            // stays mirrored.
            Transform.LocalScale = new Vector3(
                MathF.CopySign(size, old.X), MathF.CopySign(size, old.Y), MathF.CopySign(size, old.Z));
        }
        var figure = GetComponent<SkeletonRenderer>();
        if (figure != null)
            figure.TimeScale = float.Lerp(animSpd1, animSpd2, Wander(animSineSpeed, animSine1Period, animSine2Period));
    }

    /// <returns>From 0 to 1. Two different periods make the movement irregular.</returns>
    private float Wander(float speed, float period1, float period2)
    {
        var time = (Runtime.Clock.RealTime + m_Phase) * speed;
        // The product of the sines lies between -1 and 1; 0.6 * -0.5, for example, gives -0.15 +
        // 0.5 = 0.35.
        return (float)Math.Clamp(Math.Sin(time * period1) * Math.Sin(time * period2) / 2 + 0.5, 0, 1);
    }
}
