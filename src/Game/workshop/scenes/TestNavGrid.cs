/*
 * Keeps the character's position on a flat grid and converts it to the curved floor only for
 * display. Started snaps the character to the grid; each frame then advances the path walker,
 * places the scene object, and, while the pointer is held, looks for a new path from the current
 * flat position. Created must run first, as it builds the path finder. When the grid has no
 * coordinate system, flat and world positions are the same.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes a character walk to the pointer, using a grid on a curved floor.</summary>
public sealed class TestNavGrid : Component
{
    private const int Iterations = 8, UsualPathLength = 64;

    [Authored] internal NavGrid m_NavGrid = null!;
    [Authored] internal SceneObject m_DestinationMarker = null!;
    [Authored] internal SceneObject m_Pimsy = null!;

    /// <summary>Units of the flat grid per second.</summary>
    [Authored] internal float m_WalkSpeed = 0.75f;

    [Authored] internal float m_PimsyScale = 0.5f;

    private NavGridPathFinder m_PathFinder = null!;
    private SimpleNavGridPathWalker m_PathWalker;

    /// <summary>Position on the flat grid.</summary>
    private Vector3 m_PimsyPos;

    public void UpdateDestinationToMouse()
    {
        if (Runtime.Input.Pointer.IsHeld)
            SetDestPtToMouseLocation();
    }

    /// <summary>
    /// Without a main camera, or when either end has no grid point, the method returns before it
    /// touches the walker, so the current path and marker stay.
    /// </summary>
    public void SetDestPtToMouseLocation()
    {
        var camera = Runtime.Drawing.MainCamera;
        if (camera == null)
            return;
        var pointer = camera.ScreenToWorld(new Vector3(Runtime.Input.Pointer.Position, 0));
        pointer.Z = m_NavGrid.Transform.Position.Z;
        if (!m_NavGrid.GetClosestWorldGridPoint(NavGrid.kAllLayers, m_PimsyPos, out var start)
            || !m_NavGrid.GetClosestWorldGridPoint(NavGrid.kAllLayers, Flatten(pointer), out var end))
            return;
        // Takes the list back from the walker to fill it again, so that holding the pointer does
        // not create a list each frame. A new one is made only when the walker returns null.
        var path = m_PathWalker.ReleasePath() ?? new List<NavGridPos>(UsualPathLength);
        m_PathFinder.FindWorldPath(start.Position2d, end.Position2d, NavGrid.kAllLayers, path);
        m_PathWalker.SetPath(path);
        var floor = m_NavGrid.CoordSystem;
        m_DestinationMarker.Transform.Position =
            floor == null ? end.position : floor.ConvertWorldPoint(end.position, 0).position;
    }

    /// <summary>
    /// When no grid point is found, the flattened position itself is kept.
    /// </summary>
    public void SnapPimsyToGrid()
    {
        m_PimsyPos = Flatten(m_Pimsy.Transform.Position);
        if (m_NavGrid.GetClosestWorldGridPoint(NavGrid.kAllLayers, m_PimsyPos, out var closest))
            m_PimsyPos = closest.position;
    }

    public void UpdatePimsyTransform()
    {
        var floor = m_NavGrid.CoordSystem;
        if (floor == null)
        {
            m_Pimsy.Transform.Position = m_PimsyPos;
            return;
        }
        var (position, scale, up) = floor.ConvertWorldPoint(m_PimsyPos, 0);
        m_Pimsy.Transform.Position = position;
        // The floor's scale multiplies the authored one: 0.5 with a floor scale of 0.8 gives 0.4.
        // Z stays 1.
        m_Pimsy.Transform.LocalScale = new Vector3(m_PimsyScale * scale, 1);
        m_Pimsy.Transform.LocalAngles = new Vector3(0, 0, ConvertResult.GetRotationDegreesForUpVector(up));
    }

    protected override void Created() => m_PathFinder = new NavGridPathFinder(m_NavGrid);

    protected override void Started()
    {
        SnapPimsyToGrid();
        UpdatePimsyTransform();
    }

    protected override void Frame()
    {
        if (m_PathWalker.HasPathPts)
        {
            // The step is a distance on the flat grid: a frame of 0.02 seconds at speed 0.75 gives
            // 0.015 units.
            m_PathWalker.WalkPath(Runtime.Clock.FrameTime * m_WalkSpeed);
            m_PimsyPos = m_PathWalker.CurPos;
        }
        // Runs before the pointer is read, so a new destination first moves the character in the
        // next frame.
        UpdatePimsyTransform();
        UpdateDestinationToMouse();
    }

    private Vector3 Flatten(Vector3 point)
    {
        var floor = m_NavGrid.CoordSystem;
        return floor == null ? point : floor.UnconvertWorldPoint(point, 0, Iterations);
    }
}
