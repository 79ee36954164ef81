/*
 * Gives the movement base class a route of several segments, through overrides for the current
 * segment, its position in the route and the pause flag. One index selects the segment; EndSegment
 * advances it after a segment, or resets the trip after the last.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Car that drives along a road with several waypoints.</summary>
public sealed class CarMovement : MapMovement
{
    /// <summary>At least two.</summary>
    [Authored] internal List<Transform> wayPoints = [];

    /// <summary>True while somebody is crossing the road.</summary>
    public bool isPaused;

    private int m_WayPointIdx;

    public bool OnFirstSegment => m_WayPointIdx == 0;

    /// <summary>
    /// A segment joins two neighbouring points, so 4 way points make 3 segments and the last index
    /// is 2.
    /// </summary>
    public bool OnLastSegment => m_WayPointIdx == wayPoints.Count - 2;

    protected override (Vector3 From, Vector3 To) Segment =>
        (wayPoints[m_WayPointIdx].Position, wayPoints[m_WayPointIdx + 1].Position);

    protected override bool CanMove => !isPaused;

    protected override bool IsOnFirstSegment => OnFirstSegment;

    protected override bool IsOnLastSegment => OnLastSegment;

    public override void SetPause(bool pause, bool immediate) => isPaused = pause;

    protected override void Created()
    {
        if (wayPoints.Count < 2)
        {
            IsEnabled = false;
            Destroy();
            return;
        }
        base.Created();
        if (fadeIn)
            ShowAtOnce(isShown: false);
    }

    protected override void GoToFirstSegment() => m_WayPointIdx = 0;

    protected override void EndSegment()
    {
        if (OnLastSegment)
        {
            Reset();
            return;
        }
        // The index moves before the next segment begins, because Segment is computed from it.
        m_WayPointIdx++;
        BeginSegment();
        StartTrip(0, waitForOffscreen: false);
    }
}
