namespace Marrowick.Engine;

/// <summary>A value that changes over time, given by keys. Constant before the first key and after the last.</summary>
public sealed class Curve
{
    /// <summary>Sorted by time.</summary>
    public CurveKey[] Keys = [];

    public Curve() { }

    public Curve(params CurveKey[] keys) => Keys = keys;

    /// <summary>Smooth curve from (0, 0) to (1, 1).</summary>
    public static Curve EaseInOut => new(new CurveKey(0, 0), new CurveKey(1, 1));

    /// <summary>Straight line between two points.</summary>
    public static Curve Line((float Time, float Value) from, (float Time, float Value) to)
    {
        if (from.Time > to.Time)
            (from, to) = (to, from);
        var slope = (to.Value - from.Value) / (to.Time - from.Time);
        return new(new CurveKey(from.Time, from.Value, slope, slope), new CurveKey(to.Time, to.Value, slope, slope));
    }

    /// <summary>Returns 0 without keys.</summary>
    public float At(float time)
    {
        if (Keys.Length == 0)
            return 0;
        var next = 0;
        while (next < Keys.Length && Keys[next].Time <= time)
            next++;
        if (next == 0 || next == Keys.Length)
            return Keys[Math.Max(0, next - 1)].Value;

        var (a, b) = (Keys[next - 1], Keys[next]);
        var span = b.Time - a.Time;
        var t = (time - a.Time) / span;
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.SlopeOut
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.SlopeIn;
    }
}
