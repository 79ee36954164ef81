/*
 * Searches a path over free points with A*. FindGridCoordPath seeds the ends of the start's edge,
 * Search keeps closing the cheapest open node and expanding it, and TraceBack follows the
 * predecessors back from the target. Reach gives nodes their costs and predecessors. The node
 * array is reused between calls, so every search must reset what it touched, and one instance
 * cannot run two searches at the same time.
 */
using System.Numerics;

namespace Marrowick.Game;

/// <remarks>A* search in eight directions. Costs are based on steps rather than lengths. Turns cost extra to avoid
/// zigzag paths.</remarks>
public sealed partial class NavGridPathFinder
{
    private const int kLeftIdx = 0;
    private const int kRightIdx = 1;
    private const int kAboveIdx = 2;
    private const int kBelowIdx = 3;
    private const int kNumOrthogonalDirections = 4;
    private const int kNumDirections = 8;

    /// <summary>
    /// Makes a vertical step slightly dearer than a horizontal one, which decides between otherwise
    /// equal routes.
    /// </summary>
    private const float kExtraVerticalCost = 1f / 1024;
    private const float kDiagonalStep = 1.4375f;
    private const float kMinDimensionMultiplier = 0.5f;
    private const float TurnFactor = 1.5f;

    /// <summary>
    /// The order is binding. The index constants refer to the first four entries, and s_Corners
    /// describes the last four in this order. Orthogonal directions must come first because Expand
    /// needs their state to judge the diagonals.
    /// </summary>
    private static readonly (NavGridCoord Offset, float Cost)[] s_Directions =
    [
        (NavGridCoord.Left, 1), (NavGridCoord.Right, 1),
        (NavGridCoord.Above, 1 + kExtraVerticalCost), (NavGridCoord.Below, 1 + kExtraVerticalCost),
        (NavGridCoord.AboveLeft, kDiagonalStep), (NavGridCoord.AboveRight, kDiagonalStep),
        (NavGridCoord.BelowLeft, kDiagonalStep), (NavGridCoord.BelowRight, kDiagonalStep),
    ];

    /// <summary>Orthogonal neighbours that each diagonal direction passes between.</summary>
    private static readonly (int Upper, int Lower)[] s_Corners =
        [(kAboveIdx, kLeftIdx), (kAboveIdx, kRightIdx), (kLeftIdx, kBelowIdx), (kRightIdx, kBelowIdx)];

    private readonly List<int> m_OpenList = [];
    private readonly List<int> m_ClosedList = [];
    private AStarGridNode[] m_PathNodes = [];
    private (int X, int Y) m_NumGridPts;
    private NavGridCoord m_Target;

    /// <summary>
    /// Appends the points of the path, from the start's edge to the first point of the destination's edge.
    /// </summary>
    public bool FindGridCoordPath(NavGridPos start, NavGridPos destination, int layerMask, List<NavGridCoord> path)
    {
        if (IsBlocked(start, layerMask) || IsBlocked(destination, layerMask))
            return false;
        FitNodesToGrid();
        m_Target = destination.edgePt1Coord;
        Seed(start.edgePt1Coord, start.Position2d);
        // At fraction 0 the start lies exactly on the first point, so the second is no starting
        // point.
        if (start.edgePt2Coord != start.edgePt1Coord && start.positionEdgeTime > 0)
            Seed(start.edgePt2Coord, start.Position2d);

        var isFound = Search(layerMask);
        if (isFound)
            TraceBack(path);
        // Every node reached is in one of the two lists, so this restores the whole array, also
        // after a failed search.
        Reset(m_OpenList);
        Reset(m_ClosedList);
        return isFound;
    }

    /// <summary>Estimates a distance from the larger component. The smaller one has very little weight.</summary>
    private static float Estimate(float slight, float full)
    {
        var (u, v) = (MathF.Abs(slight) * kExtraVerticalCost, MathF.Abs(full));
        return MathF.Max(u, v) + kMinDimensionMultiplier * MathF.Min(u, v);
    }

    private bool IsBlocked(NavGridPos place, int layerMask) =>
        IsGridPointBlocked(place.edgePt1Coord, layerMask) || IsGridPointBlocked(place.edgePt2Coord, layerMask);

    private void FitNodesToGrid()
    {
        if (m_NumGridPts == (navGrid.NumPointsX, navGrid.NumPointsY))
            return;
        m_NumGridPts = (navGrid.NumPointsX, navGrid.NumPointsY);
        m_PathNodes = new AStarGridNode[m_NumGridPts.X * m_NumGridPts.Y];
        m_OpenList.Capacity = m_ClosedList.Capacity = m_PathNodes.Length;
        // Inverse of IndexOf: with 5 points per row, index 7 is row 1, column 2.
        for (var i = 0; i < m_PathNodes.Length; i++)
            m_PathNodes[i] = new AStarGridNode(new NavGridCoord(i / m_NumGridPts.X, i % m_NumGridPts.X));
    }

    private void Seed(NavGridCoord coord, Vector2 start)
    {
        var offset = navGrid.GetLocalPosForGridCoord(coord) - start;
        // Having no predecessor marks a seed. TraceBack stops there, and Expand charges no turn
        // for leaving it.
        Reach(navGrid.IndexOf(coord), AStarGridNode.None, Estimate(offset.X, offset.Y));
    }

    private bool Search(int layerMask)
    {
        while (m_OpenList.Count > 0)
        {
            var current = CloseCheapest();
            // Tested when the target is closed, not when it is first reached, since a cheaper way
            // to it may turn up while it is open.
            if (m_PathNodes[current].gridCoord == m_Target)
                return true;
            Expand(current, layerMask);
        }
        return false;
    }

    private int CloseCheapest()
    {
        // The open list is unsorted, hence the full scan. Among equal costs the first in the list
        // wins.
        var (slot, least) = (0, float.PositiveInfinity);
        for (var i = 0; i < m_OpenList.Count; i++)
        {
            var cost = m_PathNodes[m_OpenList[i]].pathFCost;
            if (cost < least)
                (slot, least) = (i, cost);
        }
        var index = m_OpenList[slot];
        // Filling the gap with the last entry avoids shifting the rest. The order of the list
        // changes, which affects only ties.
        m_OpenList[slot] = m_OpenList[^1];
        m_OpenList.RemoveAt(m_OpenList.Count - 1);
        m_ClosedList.Add(index);
        (m_PathNodes[index].isInOpenList, m_PathNodes[index].isInClosedList) = (false, true);
        return index;
    }

    private void Expand(int index, int layerMask)
    {
        var node = m_PathNodes[index];
        var isSeed = node.pathPrevNodeIdx == AStarGridNode.None;
        // The last step taken, in the same form as the offsets in s_Directions, so comparing them
        // shows whether the path goes straight on.
        var arrival = isSeed ? default : node.gridCoord - m_PathNodes[node.pathPrevNodeIdx].gridCoord;
        Span<bool> isFree = stackalloc bool[kNumDirections];
        for (var i = 0; i < kNumDirections; i++)
        {
            var (offset, cost) = s_Directions[i];
            // Recorded before any skip, because the diagonals look up blocked neighbours as well.
            isFree[i] = !IsGridPointBlocked(node.gridCoord + offset, layerMask);
            if (!isFree[i] || i >= kNumOrthogonalDirections && CutsUpperCorner(i, isFree))
                continue;
            // Going on to the right costs 1, turning to the right 1.5, and turning into a diagonal
            // 1.4375 × 1.5 = 2.15625.
            var step = isSeed || offset == arrival ? cost : cost * TurnFactor;
            Reach(navGrid.IndexOf(node.gridCoord + offset), index, node.pathGCost + step);
        }
    }

    /// <summary>
    /// Returns whether a diagonal step passes below a blocked corner, which the character would cover. Allowed if both
    /// corners are blocked, since there is no other way.
    /// </summary>
    private static bool CutsUpperCorner(int diagonal, Span<bool> isFree)
    {
        // For AboveLeft the upper corner is the point above and the lower one the point to the
        // left. The step is refused if only the upper one is blocked, but allowed if only the
        // lower one is.
        var (upper, lower) = s_Corners[diagonal - kNumOrthogonalDirections];
        return !isFree[upper] && isFree[lower];
    }

    private void Reach(int index, int from, float cost)
    {
        ref var node = ref m_PathNodes[index];
        // Closed nodes are final, and an open one is updated only by a strictly cheaper way.
        if (node.isInClosedList || node.isInOpenList && cost >= node.pathGCost)
            return;
        if (!node.isInOpenList)
        {
            // The estimate depends only on the node and the target, so it is computed once, when
            // the node is opened.
            var rest = m_Target - node.gridCoord;
            (node.isInOpenList, node.pathHCost) = (true, Estimate(rest.row, rest.col));
            m_OpenList.Add(index);
        }
        (node.pathPrevNodeIdx, node.pathGCost, node.pathFCost) = (from, cost, cost + node.pathHCost);
    }

    private void TraceBack(List<NavGridCoord> path)
    {
        var (first, target) = (path.Count, navGrid.IndexOf(m_Target));
        // The estimate at the target itself is 0, so this total is the cost of the path.
        m_PreviousPathCost = m_PathNodes[target].pathFCost;
        for (var i = target; i != AStarGridNode.None; i = m_PathNodes[i].pathPrevNodeIdx)
            path.Add(m_PathNodes[i].gridCoord);
        // The points were collected from the target backwards. Entries that were in the list
        // before the call keep their place.
        path.Reverse(first, path.Count - first);
    }

    private void Reset(List<int> touched)
    {
        foreach (var index in touched)
            m_PathNodes[index] = new AStarGridNode(m_PathNodes[index].gridCoord);
        touched.Clear();
    }
}
