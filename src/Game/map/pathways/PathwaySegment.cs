/*
 * Turns a cubic Bézier curve into a table of points evenly spaced by length, so that equal steps
 * in distance give equal movement. The first read of CurvePoints builds the table and the length
 * together; queries by distance and the nearest-point search then work on it. The table is never
 * rebuilt, so both end points need their final positions and controls before that.
 * GetPositionAtTime01 samples the curve itself and feeds the build.
 */
using System.Numerics;

namespace Marrowick.Game;

/// <summary>Segment between two points of a pathway. Distances are relative to its length, from 0 to 1.</summary>
public sealed class PathwaySegment(MapPathwayPoint p1, MapPathwayPoint p2, List<MapPathwayAction> actions)
{
    private const int RoughPieces = 5;

    /// <summary>Points at equal distances. Z is the curve parameter.</summary>
    private Vector3[]? m_CachedCurvePoints;

    /// <summary>
    /// Stays 0 until BuildCachedCurvePoints has run, so read it through CachedSegmentLength, whose
    /// getter forces the build.
    /// </summary>
    private float m_CachedSegmentLength;

    public List<MapPathwayAction> Actions { get; } = actions;

    /// <summary>World units.</summary>
    public float CachedSegmentLength
    {
        get
        {
            _ = CurvePoints;
            return m_CachedSegmentLength;
        }
    }

    private Vector3[] CurvePoints => m_CachedCurvePoints ??= BuildCachedCurvePoints();

    public Vector2 GetPositionAtTime01(float timeI) =>
        MathUtils.SampleCubicBezierCurvePt(p1.Point, p2.Point, p1.ControlPointOut, p2.ControlPointIn, timeI);

    public Vector2 GetPositionAtDistance01(float distanceI)
    {
        var points = CurvePoints;
        if (distanceI <= 0)
            return points[0].AsVector2();
        if (distanceI >= 1)
            return points[^1].AsVector2();
        var place = (points.Length - 1) * distanceI;
        // With 5 points and distance 0.6, place is 2.4, and the result lies 40% of the way from
        // points[2] to points[3].
        var i = (int)place;
        return Vector2.Lerp(points[i].AsVector2(), points[i + 1].AsVector2(), place - i);
    }

    /// <summary>Returns the direction from −180 to 180 degrees, counter-clockwise from the right.</summary>
    public float GetAngleDegreesAtSegmentDistance01(float distanceI)
    {
        var points = CurvePoints;
        // The upper limit leaves a following point at distance 1: with 5 points, index 4 becomes
        // 3, the last piece.
        var i = Math.Clamp((int)MathF.Floor((points.Length - 1) * distanceI), 0, points.Length - 2);
        var way = points[i + 1] - points[i];
        return float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
    }

    /// <summary>
    /// The end point's tween shapes the change, and the clamp keeps an overshooting tween between
    /// the two scales.
    /// </summary>
    public float GetSpeedScaleAtDistance01(float distanceI) => distanceI switch
    {
        <= 0 => p1.speedScale,
        >= 1 => p2.speedScale,
        _ => float.Lerp(
            p1.speedScale, p2.speedScale, Math.Clamp(ValueTween.Get(distanceI, p2.speedTween), 0, 1)),
    };

    /// <returns>Whether the segment is closer than <paramref name="maxDistance"/>.</returns>
    public bool GetDistanceToSegment(Vector2 worldPos, float maxDistance, out float distance, out float segmentI)
    {
        var points = CurvePoints;
        (distance, segmentI) = (maxDistance, -1);
        for (var i = 1; i < points.Length; i++)
        {
            var found = MathUtils.DistanceToSegment(
                points[i - 1].AsVector2(), points[i].AsVector2(), worldPos, out var share);
            // With 5 points, a hit halfway along the third piece gives (2 + 0.5) / 4 = 0.625.
            // Without a hit, distance stays at maxDistance and segmentI at −1.
            if (found < distance)
                (distance, segmentI) = (found, (i - 1 + share) / (points.Length - 1));
        }
        return segmentI >= 0;
    }

    private Vector3[] BuildCachedCurvePoints()
    {
        var roughLength = 0f;
        for (var i = 0; i < RoughPieces; i++)
            roughLength += Vector2.Distance(At(i), At(i + 1));
        var wanted = MathF.Ceiling(roughLength * p1.pointCacheCountScale);
        // At least 2, because count - 1 is a divisor below. A rough length of 12.3 at scale 2
        // gives 25 points.
        var count = float.IsFinite(wanted) ? Math.Max(2, (int)wanted) : 2;

        // Distance covered at each curve parameter.
        var samples = new (float Time, float Length)[count * 3];
        var last = GetPositionAtTime01(0);
        for (var i = 1; i < samples.Length; i++)
        {
            var time = i / (samples.Length - 1f);
            var here = GetPositionAtTime01(time);
            samples[i] = (time, samples[i - 1].Length + Vector2.Distance(last, here));
            last = here;
        }
        m_CachedSegmentLength = samples[^1].Length;

        var points = new Vector3[count];
        for (var (k, i) = (0, 0); k < count - 1; k++)
        {
            var length = m_CachedSegmentLength * k / (count - 1);
            // The length sought grows with k, so i never has to go back. For sample lengths 0, 1,
            // 3 and a sought length of 2, i stops at 2 and share is 0.5.
            while (samples[i].Length <= length && i < samples.Length - 1)
                i++;
            var (from, to) = (samples[Math.Max(i - 1, 0)], samples[i]);
            var share = to.Length > from.Length ? (length - from.Length) / (to.Length - from.Length) : 0;
            var time = float.Lerp(from.Time, to.Time, Math.Clamp(share, 0, 1));
            points[k] = new Vector3(GetPositionAtTime01(time), time);
        }
        // Set directly, so that rounding in the summed lengths cannot shift the end.
        points[^1] = new Vector3(p2.Point, 1);
        return points;

        Vector2 At(int piece) => GetPositionAtTime01(piece / (float)RoughPieces);
    }
}
