/*
 * Drives an object along a pathway, keeping its place as a segment index and a share of that
 * segment. Started collects the seats and picks the start position. After that, each frame
 * advances the place by a distance, runs the actions passed on the way and copies the resulting
 * position to the transform. The geometry comes from the pathway's parsed data, and without it the
 * follower stays where it is.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves along a pathway endlessly and triggers its actions.</summary>
public sealed class MapPathwayFollower : Component
{
    private const float MaxStartDistance = 10;
    private const int RandomStarts = 5;

    /// <summary>Minimum segment length. Shorter ones are rounding errors, and could cause an endless loop.</summary>
    private const float MinLength = 0.0001f;

    /// <summary>Value beyond the end of a segment, so that actions exactly at the end are included.</summary>
    private const float PastTheEnd = 1.1f;

    [Authored] internal MapPathway mapPathway;
    [Authored] internal InitType initType = InitType.FromWorldPos;

    /// <summary>Minimum distance to other followers on the same pathway when starting at a random position.</summary>
    [Authored] internal float randomInitExclusionRadius = 3;

    /// <summary>
    /// Current place on the path. The index is −1 after a failed MoveToClosest, which makes Frame
    /// do nothing until a valid place is set.
    /// </summary>
    [Authored] internal int segmentIdx;
    [Authored] internal float segmentI;

    /// <summary>World units per second.</summary>
    [Authored] internal float speed = 1;

    /// <summary>Start position.</summary>
    public enum InitType
    {
        /// <summary>Authored position.</summary>
        None,

        /// <summary>Nearest point of the pathway.</summary>
        FromWorldPos,

        Random,
    }

    public IReadOnlyList<MapPathwayFollowerSeat> Seats { get; private set; } = [];

    /// <summary>
    /// Stops only the advance. Frame still updates the transform, so a place set while waiting
    /// becomes visible.
    /// </summary>
    public bool IsWaiting { get; set; }

    /// <summary>
    /// Read anew on each use, so that rebuilt pathway data takes effect without restarting the
    /// follower.
    /// </summary>
    private PathwayData? Data => mapPathway.pathwayData;

    /// <summary>Returns the direction in degrees, counter-clockwise from the right.</summary>
    public float GetForwardAngle() => Data is { } data && segmentIdx >= 0 && segmentIdx < data.Segments.Count
        ? data.GetAngleDegreesAtSegmentDistance01(segmentIdx, segmentI)
        : 0;

    /// <summary>
    /// Moves by a distance in world units, across as many segments as it covers. With segments of
    /// length 4, a start at 0.75 and a distance of 2, the first segment uses up 1 and the follower
    /// ends at 0.25 of the next.
    /// </summary>
    public void StepForward(float distanceToMove)
    {
        if (Data is not { } data)
            return;
        // Counts consecutive segments too short to use up distance. One more than the number of
        // segments means a full round without progress, which ends the loop.
        var pointless = 0;
        while (distanceToMove > 0 && pointless <= data.Segments.Count)
        {
            var length = data.Segments[segmentIdx].CachedSegmentLength;
            var (start, end) = (segmentI, segmentI + distanceToMove / length);
            if (end < 1)
            {
                // Stored before the actions run, so that they see the new place.
                segmentI = end;
                TriggerActionsOnSegment(segmentIdx, start, end);
                return;
            }
            TriggerActionsOnSegment(segmentIdx, start, PastTheEnd);
            (segmentIdx, segmentI) = ((segmentIdx + 1) % data.Segments.Count, 0);
            distanceToMove -= (1 - start) * length;
            pointless = length > MinLength ? 0 : pointless + 1;
        }
    }

    /// <summary>Triggers the actions within the range, excluding its end.</summary>
    public void TriggerActionsOnSegment(int segmentIdx, float startSegmentI, float endSegmentI)
    {
        if (Data?.Find(segmentIdx) is not { } segment)
            return;
        // Including the start but not the end makes consecutive steps fit together: an action at
        // 0.5 is skipped by a step ending there and triggered by the next one.
        foreach (var action in segment.Actions)
        {
            if (action != null && action.distanceAlongSegment01 >= startSegmentI
                && action.distanceAlongSegment01 < endSegmentI)
                action.DoAction(this);
        }
    }

    public void InitToRandomPosition()
    {
        if (Data is not { } data)
            return;
        var others = Runtime.Scenes.FindAll<MapPathwayFollower>()
            .FindAll(other => other != this && ReferenceEquals(other.mapPathway, mapPathway));
        // The last attempt is kept even if it is too close to another follower, so a crowded
        // pathway still gives a start position.
        for (var i = 0; i < RandomStarts; i++)
        {
            data.GetSegmentPosition(Runtime.Random.Range(0f, 1f), out segmentIdx, out segmentI);
            var place = data.GetPositionAtSegmentDistance01(segmentIdx, segmentI);
            if (others.TrueForAll(other =>
                Vector2.Distance(other.Transform.Position.AsVector2(), place) >= randomInitExclusionRadius))
                break;
        }
        MoveToPlace(data);
    }

    /// <returns>False when the pathway is too far away.</returns>
    public bool MoveToClosest(Vector2 worldPos) => Data is { } data
        && data.GetClosestSegmentPosition(worldPos, MaxStartDistance, out segmentIdx, out segmentI);

    protected override void Started()
    {
        // Sorted because loading actions fill the seats in this order. Inactive seats are
        // included.
        Seats = [.. SceneObject.FindAllBelow<MapPathwayFollowerSeat>(withInactive: true).OrderBy(seat => seat.seatIdx)];
        if (Data is not { } data)
            return;
        switch (initType)
        {
            case InitType.Random:
                InitToRandomPosition();
                break;
            case InitType.FromWorldPos:
                // A follower too far from its pathway is switched off instead of jumping to it.
                IsEnabled = MoveToClosest(Transform.Position.AsVector2());
                break;
            default:
                MoveToPlace(data);
                break;
        }
    }

    protected override void Frame()
    {
        if (!mapPathway.IsOn || Data is not { } data || segmentIdx < 0 || segmentIdx >= data.Segments.Count)
            return;
        // The speed factor is taken once per frame, at the place where the step begins.
        if (!IsWaiting)
            StepForward(
                data.GetSpeedScaleAtSegmentDistance01(segmentIdx, segmentI) * speed * Runtime.Clock.FrameTime);
        MoveToPlace(data);
    }

    private void MoveToPlace(PathwayData data) =>
        Transform.Position = new Vector3(data.GetPositionAtSegmentDistance01(segmentIdx, segmentI), 0);
}
