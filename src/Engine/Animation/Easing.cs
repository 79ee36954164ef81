namespace Marrowick.Engine;

public static class Easing
{
    private const float Overshoot = 1.70158f;

    /// <summary>
    /// The ease-in function of each family, in the order of <see cref="Ease"/>. The other variants are derived from it.
    /// </summary>
    private static readonly Func<float, float>[] s_Starts =
    [
        static t => 1 - MathF.Cos(t * MathF.PI / 2),
        static t => t * t,
        static t => t * t * t,
        static t => t * t * t * t,
        static t => t * t * t * t * t,
        static t => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        static t => 1 - MathF.Sqrt(1 - t * t),
        static t => t * t * ((Overshoot + 1) * t - Overshoot),
        static t => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        Bounce,
    ];

    /// <summary>Returns the progress for a fraction of the time. Some curves leave the range from 0 to 1.</summary>
    public static float At(this Ease ease, float time)
    {
        time = Math.Clamp(time, 0, 1);
        if (ease is Ease.Linear or Ease.OutFlash)
            return ease == Ease.Linear ? time : time * (2 - time);
        var (family, way) = Math.DivRem((int)ease - 1, 3);
        var start = s_Starts[family];
        return way switch
        {
            0 => start(time),
            1 => 1 - start(1 - time),
            _ => time < 0.5f ? start(time * 2) / 2 : 1 - start(2 - time * 2) / 2,
        };
    }

    /// <summary>Four bounces, each higher than the one before; the last one ends at 1.</summary>
    private static float Bounce(float t)
    {
        var rest = 1 - t;
        var (middle, height) = rest switch
        {
            < 1 / 2.75f => (0f, 0f),
            < 2 / 2.75f => (1.5f / 2.75f, 0.75f),
            < 2.5f / 2.75f => (2.25f / 2.75f, 0.9375f),
            _ => (2.625f / 2.75f, 0.984375f),
        };
        return 1 - (7.5625f * (rest - middle) * (rest - middle) + height);
    }
}
