/*
 * Turns the object tree below a pathway into a list of segments and answers questions about places
 * on it. ParsePathwayData is the only way to create an instance, so the list starts with at least
 * one segment. Followers step through the segments by index, and the lookups for position, angle
 * and speed go through Find, with a fallback value when the index is invalid.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Geometry of a pathway. A position is given by a segment index and a share of that segment's length.
/// </summary>
public sealed class PathwayData
{
    private PathwayData(List<PathwaySegment> segments) => Segments = segments;

    public List<PathwaySegment> Segments { get; }

    /// <summary>Returns null for a pathway with fewer than two points.</summary>
    public static PathwayData? ParsePathwayData(MapPathway mapPathway)
    {
        var segments = new List<PathwaySegment>();
        var (start, actions) = ((MapPathwayPoint?)null, new List<MapPathwayAction>());
        // Visits the tree depth first, parents before their children, so the order of the objects
        // decides the order of points and actions. No segment is added from the last point back to
        // the first: four points give three segments.
        foreach (var child in mapPathway.SceneObject.Children)
            AddPathwayChildren(child);
        if (segments.Count == 0)
        {
            DebugUtils.LogError("Pathways must have 2+ MapPathwayPoints as children.", maxRepetitions: 1);
            return null;
        }
        // Actions after the last point have no segment of their own and join the last one.
        segments[^1].Actions.AddRange(actions);
        return new PathwayData(segments);

        void AddPathwayChildren(SceneObject child)
        {
            // The point is handled before the action, so an action on the same object belongs to
            // the segment that starts there.
            var point = child.GetComponent<MapPathwayPoint>();
            if (point != null)
            {
                if (start != null)
                {
                    segments.Add(new PathwaySegment(start, point, actions));
                    // A new list keeps the next segment's actions apart from those just handed
                    // over.
                    actions = [];
                }
                start = point;
            }
            var action = child.GetComponent<MapPathwayAction>();
            if (action != null)
            {
                // Actions before the first point end up in the first segment and are moved to its
                // start.
                if (start == null)
                    action.distanceAlongSegment01 = 0;
                actions.Add(action);
            }
            foreach (var next in child.Children)
                AddPathwayChildren(next);
        }
    }

    /// <summary>Moves the objects of the actions to their positions on the path.</summary>
    public static void ResolveNodePositions(PathwayData pathwayData)
    {
        foreach (var segment in pathwayData.Segments)
        {
            foreach (var action in segment.Actions)
            {
                action.Transform.Position = new Vector3(
                    segment.GetPositionAtDistance01(action.distanceAlongSegment01), action.Transform.Position.Z);
            }
        }
    }

    public Vector2 GetPositionAtSegmentDistance01(int segmentIdx, float segmentI) =>
        Find(segmentIdx)?.GetPositionAtDistance01(segmentI) ?? Vector2.Zero;

    public float GetAngleDegreesAtSegmentDistance01(int segmentIdx, float segmentI) =>
        Find(segmentIdx)?.GetAngleDegreesAtSegmentDistance01(segmentI) ?? -1;

    public float GetSpeedScaleAtSegmentDistance01(int segmentIdx, float segmentI) =>
        Find(segmentIdx)?.GetSpeedScaleAtDistance01(segmentI) ?? 1;

    /// <returns>Whether the path is closer than <paramref name="maxDistance"/>.</returns>
    public bool GetClosestSegmentPosition(
        Vector2 worldPos, float maxDistance, out int segmentIdx, out float segmentI)
    {
        (segmentIdx, segmentI) = (-1, 0);
        for (var i = 0; i < Segments.Count; i++)
        {
            // Each hit lowers the limit for the segments after it. With a limit of 10 and
            // distances of 6, 8 and 4, the first and third are accepted and the third remains.
            // Without a hit the index stays −1.
            if (Segments[i].GetDistanceToSegment(worldPos, maxDistance, out var distance, out var place))
                (maxDistance, segmentIdx, segmentI) = (distance, i, place);
        }
        return segmentIdx >= 0;
    }

    /// <param name="time01">Share of the whole path.</param>
    public void GetSegmentPosition(float time01, out int segmentIdx, out float segmentI)
    {
        (segmentIdx, segmentI) = (0, 0);
        // Measures by length, so long segments cover more of the range. With lengths 2 and 6, a
        // share of 0.5 means 4 units: 2 are used up by the first segment, and the result is 2 / 6
        // of the second.
        var left = time01 * Segments.Sum(static segment => segment.CachedSegmentLength);
        for (var i = 0; i < Segments.Count; i++)
        {
            var length = Segments[i].CachedSegmentLength;
            // A remainder equal to the length stays at this segment's end. If rounding leaves
            // something over after the last segment, the result is the start of the path.
            if (left > length)
            {
                left -= length;
                continue;
            }
            (segmentIdx, segmentI) = (i, length > 0 ? Math.Clamp(left / length, 0, 1) : 0);
            return;
        }
    }

    /// <summary>Returns null and logs an error for an invalid index.</summary>
    public PathwaySegment? Find(int segmentIdx)
    {
        if (segmentIdx >= 0 && segmentIdx < Segments.Count)
            return Segments[segmentIdx];
        DebugUtils.LogError("SegmentIdx out of range!", maxRepetitions: 1);
        return null;
    }
}
