using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public static class MathUtils
{
    private const float InverseNaturalLogOf2 = 1.44269502f;

    /// <summary>Squared distance below which two points count as equal.</summary>
    private const float SamePlace = 9.9999994e-11f;

    public static float AreaOf(Rect r) => MathF.Abs(r.Width * r.Height);

    /// <summary>Returns an empty rectangle at zero when they do not overlap or only touch.</summary>
    public static Rect IntersectionOf(Rect r1, Rect r2)
    {
        var min = Vector2.Max(r1.Min, r2.Min);
        var size = Vector2.Min(r1.Max, r2.Max) - min;
        return size.X > 0 && size.Y > 0 ? new Rect(min.X, min.Y, size.X, size.Y) : default;
    }

    /// <summary>Rounds halves away from zero.</summary>
    public static int RoundFloat(float number) => (int)MathF.Round(number, MidpointRounding.AwayFromZero);

    /// <summary>Returns the nearest multiple of the step. A value already on the grid is returned unchanged.</summary>
    public static float Snap(float value, float snappingThreshold)
    {
        if (snappingThreshold <= float.Epsilon)
            return value;
        var snapped = MathF.Round(value / snappingThreshold) * snappingThreshold;
        var tolerance = MathF.Max(1e-6f * MathF.Max(MathF.Abs(value), MathF.Abs(snapped)), 8 * float.Epsilon);
        return MathF.Abs(value - snapped) < tolerance ? value : snapped;
    }

    public static Vector3 SnapVector3(Vector3 value, Vector3 snappingThreshold) => new(
        Snap(value.X, snappingThreshold.X), Snap(value.Y, snappingThreshold.Y), Snap(value.Z, snappingThreshold.Z));

    /// <summary>Rounds a time scale to a power of two between the maximum and its inverse, or to 0.</summary>
    public static float ClosestPowerOfTwoClamped(float value, int maxAndInverseMin)
    {
        if (value < 0.5f / maxAndInverseMin)
            return 0;
        var isFraction = value < 1;
        var clamped = (int)MathF.Min(maxAndInverseMin, isFraction ? 1 / value : value);
        int power;
        do
        {
            power = ClosestPowerOfTwo(clamped);
            clamped >>= 1;
        }
        while (power > maxAndInverseMin);
        return isFraction ? 1f / power : power;
    }

    public static float Log2(float x) => MathF.Log(x) * InverseNaturalLogOf2;

    /// <summary>The upper limit wins when min is greater than max.</summary>
    public static int Clamp(int num, int min, int max) => Math.Min(Math.Max(num, min), max);

    public static Vector2 SampleCubicBezierCurvePt(
        Vector2 segP1, Vector2 segP2, Vector2 ctrlP1, Vector2 ctrlP2, float t)
    {
        var s = 1 - t;
        return s * s * s * segP1 + 3 * s * s * t * ctrlP1 + 3 * s * t * t * ctrlP2 + t * t * t * segP2;
    }

    /// <param name="t">Position of the nearest point on the segment, 0 to 1.</param>
    public static float DistanceToSegment(Vector2 start, Vector2 end, Vector2 pt, out float t)
    {
        var along = end - start;
        var length = along.LengthSquared();
        t = length == 0 ? 0 : Math.Clamp(Vector2.Dot(pt - start, along) / length, 0, 1);
        return Vector2.Distance(pt, start + along * t);
    }

    public static Vector2 MoveTowards(Vector2 start, Vector2 end, float step)
    {
        var way = end - start;
        var length = way.Length();
        if (VectorsEqual(start, end) || step >= 0 && length <= step)
            return end;
        var moved = start + way * (step / length);
        return VectorsEqual(moved, end) ? end : moved;
    }

    /// <summary>Compares with a tolerance for rounding errors.</summary>
    public static bool Approximately(float a, float b) =>
        MathF.Abs(a - b) < Math.Max(1e-6f * Math.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    public static bool VectorsEqual(Vector2 here, Vector2 there) =>
        Vector2.DistanceSquared(here, there) < SamePlace;

    public static Vector3 InverseScale(Vector3 numerator, Vector3 denominator) => numerator / denominator;

    /// <summary>
    /// Returns a uniform scale factor that brings a size within its limits. The maximum wins; a limit of 0 or less is
    /// ignored.
    /// </summary>
    public static float ConstrainSizeWithUniformScaling(Vector2 size, Vector2 min, Vector2 max)
    {
        var scale = 1f;
        if (min.X > 0 && size.X < min.X)
            scale = Ratio(min.X, size.X);
        if (min.Y > 0 && size.Y < min.Y)
            scale = MathF.Max(scale, Ratio(min.Y, size.Y));
        if (max.X > 0 && size.X * scale > max.X)
            scale = MathF.Min(scale, Ratio(max.X, size.X));
        if (max.Y > 0 && size.Y * scale > max.Y)
            scale = MathF.Min(scale, Ratio(max.Y, size.Y));
        return scale;

        static float Ratio(float limit, float side) => side > 0 ? limit / side : 0;
    }

    /// <summary>Interpolates degrees along the shorter way.</summary>
    public static float LerpAngleUnclamped(float a, float b, float t)
    {
        var turn = b - a;
        turn -= MathF.Floor(turn / 360) * 360;
        return a + (turn > 180 ? turn - 360 : turn) * t;
    }

    /// <summary>Rounds up when both powers are equally near.</summary>
    private static int ClosestPowerOfTwo(int value)
    {
        var above = (int)BitOperations.RoundUpToPowerOf2((uint)value);
        var below = above >> 1;
        return value - below < above - value ? below : above;
    }
}
