/*
 * Finds a free place near a position in two stages. FindFreePoint looks for a free point in
 * growing rings, then SlideAlongEdges moves from it towards a free neighbour if that gets closer
 * to the position. The result names the points it lies between, from which a path search can
 * start.
 */
using System.Numerics;

namespace Marrowick.Game;

public sealed partial class NavGrid
{
    private static readonly NavGridCoord[] s_Edges =
        [NavGridCoord.Right, NavGridCoord.Left, NavGridCoord.Above, NavGridCoord.Below];

    /// <summary>
    /// Finds the nearest free position, on a point or on the edge between two. Returns false when everything is
    /// blocked.
    /// </summary>
    public bool GetClosestLocalGridPoint(int layerMask, Vector2 localPos, out NavGridPos result)
    {
        // Clamps the position to the rectangle between the lowest and the highest point, so that a
        // position outside is measured from the border.
        var inside = Vector2.Min(
            Vector2.Max(localPos, GetLocalPosForGridCoord(default)), GetLocalPosForGridCoord(new(NumRows, NumCols)));
        var point = FindFreePoint(layerMask, inside);
        result = point is null ? default : SlideAlongEdges(layerMask, point.Value, inside);
        return point is not null;
    }

    /// <inheritdoc cref="GetClosestLocalGridPoint"/>
    public bool GetClosestWorldGridPoint(int layerMask, Vector3 worldPos, out NavGridPos result)
    {
        if (!GetClosestLocalGridPoint(layerMask, Transform.FromWorld(worldPos).AsVector2(), out result))
            return false;
        // Only the position depends on the space. The edge points and the fraction between them
        // stay valid.
        result = result with { position = Transform.ToWorld(result.position) };
        return true;
    }

    /// <summary>Searches square rings around the cell. The first ring with a free point decides.</summary>
    private NavGridCoord? FindFreePoint(int layerMask, Vector2 position)
    {
        NavGridCoord? best = null;
        var least = float.MaxValue;
        var (row, col) = GetGridCoordForLocalPos(position.X, position.Y);
        for (var ring = 0; best is null && ring <= Math.Max(NumRows, NumCols); ring++)
        {
            // Ring 0 is the cell's four corners, two from each of the first two calls and none
            // from the others. Ring 1 has 4 + 4 + 2 + 2 = 12 points. The side searches leave out
            // the corners, which the rows already cover.
            Search(new(row - ring, col - ring), NavGridCoord.Right, 2 * ring + 2);
            Search(new(row + ring + 1, col - ring), NavGridCoord.Right, 2 * ring + 2);
            Search(new(row - ring + 1, col - ring), NavGridCoord.Above, 2 * ring);
            Search(new(row - ring + 1, col + ring + 1), NavGridCoord.Above, 2 * ring);
        }
        return best;

        void Search(NavGridCoord point, NavGridCoord step, int count)
        {
            for (; count > 0; count--, point += step)
            {
                // Points outside the grid count as blocked, so rings may extend beyond it.
                if (IsGridPointBlocked(point, layerMask))
                    continue;
                var distance = Vector2.DistanceSquared(GetLocalPosForGridCoord(point), position);
                if (distance < least)
                    (best, least) = (point, distance);
            }
        }
    }

    private NavGridPos SlideAlongEdges(int layerMask, NavGridCoord point, Vector2 position)
    {
        var start = GetLocalPosForGridCoord(point);
        var best = new NavGridPos(start, point);
        foreach (var edge in s_Edges)
        {
            if (IsGridPointBlocked(point + edge, layerMask))
                continue;
            var axis = new Vector2(edge.col, edge.row);
            // Both lengths are measured in the direction of the edge, so they are positive towards
            // the neighbour even for Left and Below. From a point at x = 2 with a neighbour at 4,
            // a position at 3 gives length 2, along 1 and a fraction of 0.5.
            var length = Vector2.Dot(GetLocalPosForGridCoord(point + edge) - start, axis);
            var along = Vector2.Dot(position - start, axis);
            var foot = start + axis * along;
            if (along >= 0 && along < length
                && Vector2.DistanceSquared(position, foot) < Vector2.DistanceSquared(position, best.Position2d))
                best = new NavGridPos(new Vector3(foot, 0), point, point + edge, along / length);
        }
        return best;
    }
}
