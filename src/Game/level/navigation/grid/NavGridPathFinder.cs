using System.Numerics;

namespace Marrowick.Game;

/// <summary>
/// Finds paths on one grid, one at a time. Allocates nothing once its lists have grown. If the search fails, the
/// caller's list is unchanged.
/// </summary>
public sealed partial class NavGridPathFinder(NavGrid navGrid)
{
    /// <summary>Bonus that favours paths which end before their last point over those which pass it.</summary>
    private const float ShortEndBonus = 0.001f;

    private readonly List<NavGridCoord> m_TmpPathCoordList = [];
    private readonly List<NavGridPos> m_TmpCandidatePath = [];
    private readonly List<Vector2> m_TmpDestinations = [];
    private float m_PreviousPathCost = float.MaxValue;

    public NavGrid NavGrid => navGrid;

    public bool IsGridPointBlocked(NavGridCoord coord, int layerMask) => navGrid.IsGridPointBlocked(coord, layerMask);

    /// <summary>Appends the path between the nearest free positions to start and destination.</summary>
    public bool FindLocalPath(Vector2 start, Vector2 destination, int layerMask, List<NavGridPos> path)
    {
        m_TmpPathCoordList.Clear();
        if (!navGrid.GetClosestLocalGridPoint(layerMask, start, out var from)
            || !navGrid.GetClosestLocalGridPoint(layerMask, destination, out var to)
            || !FindGridCoordPath(from, to, layerMask, m_TmpPathCoordList))
            return false;

        if (from.positionEdgeTime > 0)
            path.Add(from);
        AppendPoints(from.Position2d, to.Position2d, path);
        if (to.positionEdgeTime > 0)
            path.Add(to);
        return true;
    }

    public bool FindWorldPath(Vector2 start, Vector2 destination, int layerMask, List<NavGridPos> path)
    {
        var first = path.Count;
        if (!FindLocalPath(ToLocal(start), ToLocal(destination), layerMask, path))
            return false;
        ToWorld(path, first);
        return true;
    }

    /// <summary>
    /// Finds the path to the cheapest destination, or the first of equally cheap ones. The list must be empty.
    /// </summary>
    public bool FindAnyLocalPath(Vector2 start, List<Vector2>? destinations, int layerMask, List<NavGridPos> path)
    {
        if (destinations is null)
            return false;
        var least = float.PositiveInfinity;
        foreach (var destination in destinations)
        {
            m_TmpCandidatePath.Clear();
            if (!FindLocalPath(start, destination, layerMask, m_TmpCandidatePath) || m_PreviousPathCost >= least)
                continue;
            least = m_PreviousPathCost;
            path.Clear();
            path.AddRange(m_TmpCandidatePath);
        }
        return float.IsFinite(least);
    }

    /// <inheritdoc cref="FindAnyLocalPath"/>
    public bool FindAnyWorldPath(Vector2 start, List<Vector2> destinations, int layerMask, List<NavGridPos> path)
    {
        m_TmpDestinations.Clear();
        foreach (var destination in destinations)
            m_TmpDestinations.Add(ToLocal(destination));
        if (!FindAnyLocalPath(ToLocal(start), m_TmpDestinations, layerMask, path))
            return false;
        ToWorld(path, 0);
        return true;
    }

    private static bool DoublesBack(Vector2 from, Vector2 over, Vector2 to) => Vector2.Dot(over - from, to - over) < 0;

    /// <summary>Appends the points found by the search, without a first or last one that would be a detour.</summary>
    private void AppendPoints(Vector2 start, Vector2 end, List<NavGridPos> path)
    {
        var (first, last) = (0, m_TmpPathCoordList.Count - 1);
        if (DoublesBack(start, PointAt(0), last > 0 ? PointAt(1) : end))
            first++;
        if (last > 0 && DoublesBack(PointAt(last - 1), PointAt(last), end))
        {
            last--;
            m_PreviousPathCost -= ShortEndBonus;
        }
        for (var i = first; i <= last; i++)
            path.Add(new NavGridPos(PointAt(i), m_TmpPathCoordList[i]));
    }

    private Vector2 PointAt(int index) => navGrid.GetLocalPosForGridCoord(m_TmpPathCoordList[index]);

    private Vector2 ToLocal(Vector2 world) => navGrid.Transform.FromWorld(new Vector3(world, 0)).AsVector2();

    private void ToWorld(List<NavGridPos> path, int first)
    {
        for (var i = first; i < path.Count; i++)
            path[i] = path[i] with { position = navGrid.Transform.ToWorld(path[i].position) };
    }
}
