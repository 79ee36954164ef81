/*
 * Runs an A* search over grid cells and turns the result into world positions. FindPath moves both
 * ends to free cells, follows the links that Search leaves between nodes, then fits the exact ends
 * and smooths the points. The node pool, node list, heap and neighbour buffer are shared between
 * calls, so one search must be finished and cleaned up before the next.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Finds paths through the town and keeps characters from colliding.</summary>
public sealed partial class MapPathfinder : SingletonBehaviour<MapPathfinder>
{
    private const int SmoothIterations = 3;

    /// <summary>Factor slightly above 1, so that among equally long paths the search follows only one.</summary>
    private const float HeuristicFactor = 1.001f;

    /// <summary>Weight of the distance from the straight line.</summary>
    private const float StraightnessWeight = 0.001f;

    private const int WalkbackSteps = 3;

    public float characterRadius = 0.75f;

    /// <summary>Maximum sidestep.</summary>
    public float maxAvoidanceDisplacement = 1;

    private readonly Stack<SearchNode> m_SearchNodePool = [];
    private readonly List<SearchNode> m_AllNodes = [];
    private readonly UpdatableSearchHeap m_SearchHeap = new();
    private readonly ChunkLocalPosition[] m_NeighborPositions = new ChunkLocalPosition[4];

    public MapPathingGrid? PathingGrid { get; private set; }

    /// <returns>World positions. If there is no path, the last part is a straight line.</returns>
    public List<Vector2> FindPath(PathingChunk.LayerType layerType, Vector2 worldSrcPos, Vector2 worldDstPos)
    {
        var grid = PathingGrid;
        // A grid without chunks yields a cell with a null chunk, while blocked surroundings yield
        // null. The pattern rejects both.
        if (grid == null || grid.FindClosestNonblockedNode(worldSrcPos, layerType) is not { chunk: not null } source
            || grid.FindClosestNonblockedNode(worldDstPos, layerType) is not { chunk: not null } goal)
            return [worldSrcPos, worldDstPos];

        var path = new List<Vector2>();
        for (var node = Search(layerType, source, goal); node is not null; node = node.from)
            path.Add(grid.ChunkToWorld(node.position));
        path.Reverse();
        // Nodes are stored in the chunks, so a slot left filled would look like a visited cell to
        // the next search. Pooling waits until here because the loop above still needs the links.
        foreach (var node in m_AllNodes)
        {
            node.position.chunk!.SearchNodeAt(node.position.position) = null;
            m_SearchNodePool.Push(node);
        }
        m_AllNodes.Clear();
        m_SearchHeap.Clear();

        // Comes before smoothing, which keeps the first and last points, so the exact ends
        // survive.
        FitEnds(path, worldSrcPos, worldDstPos);
        MidpointSmooth(path, SmoothIterations);
        return path;
    }

    /// <summary>Smooths the path, keeping its ends.</summary>
    public static void MidpointSmooth(List<Vector2> path, int iterations)
    {
        for (; iterations > 0; iterations--)
        {
            // Keeps the old value of the previous point, so a pass does not mix in points it has
            // already smoothed. With 0, 4, 4 the middle becomes (0 + 8 + 4) / 4 = 3.
            for (var (i, before) = (1, path.Count > 0 ? path[0] : default); i < path.Count - 1; i++)
            {
                var here = path[i];
                path[i] = (before + 2 * here + path[i + 1]) / 4;
                before = here;
            }
        }
    }

    protected override void Enabled() => PathingGrid = GetComponent<MapPathingGrid>();

    /// <summary>
    /// Adds the distances along both axes because the search has no diagonal moves: (0, 0) to (3,
    /// 4) gives 7 * 1.001 = 7.007.
    /// </summary>
    private static float GetHeuristic(TileCell cell, TileCell goal) =>
        HeuristicFactor * (Math.Abs(cell.X - goal.X) + Math.Abs(cell.Y - goal.Y));

    /// <summary>Estimates the remaining cost, preferring cells in line with the last few steps.</summary>
    private static float GetHeuristic_Walkback(TileCell cell, SearchNode from, TileCell goal)
    {
        for (var i = 0; i < WalkbackSteps && from.from is { } earlier; i++)
            from = earlier;
        var reference = MapPathingGrid.ChunkToGrid(from.position);
        // Twice the area of the triangle between goal, cell and reference, so 0 when they are in
        // line. With goal (0, 0), reference (4, 0) and cell (3, 1) it is -4, which adds 0.004.
        var area = (cell.X - goal.X) * (reference.Y - goal.Y) - (cell.Y - goal.Y) * (reference.X - goal.X);
        return GetHeuristic(cell, goal) + StraightnessWeight * Math.Abs(area);
    }

    /// <summary>Adds the exact ends, replacing the first or last point where it would require turning back.</summary>
    private static void FitEnds(List<Vector2> path, Vector2 source, Vector2 goal)
    {
        if (path.Count < 2)
        {
            path.Insert(0, source);
            path.Add(goal);
            return;
        }
        // With points at 0 and 1, a source at -0.4 is inserted, but one at 0.6 lies past the first
        // point and replaces it. A source exactly on the first point gives 0 and also replaces it,
        // which avoids a duplicate.
        if (Vector2.Dot(path[0] - source, path[1] - path[0]) > 0)
            path.Insert(0, source);
        else
            path[0] = source;
        if (Vector2.Dot(path[^1] - goal, path[^1] - path[^2]) > 0)
            path.Add(goal);
        else
            path[^1] = goal;
    }

    /// <returns>The goal, or the last cell examined if the goal cannot be reached.</returns>
    private SearchNode Search(PathingChunk.LayerType layerType, ChunkLocalPosition source, ChunkLocalPosition goal)
    {
        var goalCell = MapPathingGrid.ChunkToGrid(goal);
        var sourceCell = MapPathingGrid.ChunkToGrid(source);
        var last = Open(
            source, source.chunk!.WeightAt(layerType, source.position) ?? 0, from: null, 0, GetHeuristic(sourceCell, goalCell));
        while (!m_SearchHeap.isEmpty)
        {
            last = m_SearchHeap.top;
            if (last.position == goal)
                break;
            m_SearchHeap.Pop();
            // From here on the cell is final: the check below ignores cheaper routes to it, and
            // UpdateCost is called only for nodes still in the heap.
            last.isOpen = false;
            FindNeighbors(last.position);
            foreach (var next in m_NeighborPositions)
            {
                if (next.chunk is null || next.chunk.WeightAt(layerType, next.position) is not { } weight)
                    continue;
                // A step costs the mean of both cells' weights, so it is the same in either
                // direction: weights 1 and 3 give 2.
                var cost = last.cost + (last.weight + weight) / 2;
                if (next.chunk.SearchNodeAt(next.position) is not { } known)
                {
                    Open(next, weight, last, cost, GetHeuristic_Walkback(MapPathingGrid.ChunkToGrid(next), last, goalCell));
                }
                else if (known.isOpen && cost < known.cost)
                {
                    known.from = last;
                    m_SearchHeap.UpdateCost(known, cost);
                }
            }
        }
        return last;
    }

    /// <summary>
    /// Sets each of these fields because a pooled node still holds values from an earlier search,
    /// and does so before the push, since the heap receives only the node. The chunk slot serves
    /// lookup by cell, and m_AllNodes the cleanup in FindPath.
    /// </summary>
    private SearchNode Open(
        ChunkLocalPosition position, float weight, SearchNode? from, float cost, float heuristic)
    {
        if (!m_SearchNodePool.TryPop(out var node))
            node = new SearchNode();
        (node.position, node.weight, node.from) = (position, weight, from);
        (node.cost, node.heuristic, node.isOpen) = (cost, heuristic, true);
        position.chunk!.SearchNodeAt(position.position) = node;
        m_AllNodes.Add(node);
        m_SearchHeap.Push(node);
        return node;
    }

    /// <summary>Finds the neighbours. Those beyond the edge of the grid have no chunk.</summary>
    private void FindNeighbors(ChunkLocalPosition cell)
    {
        // A step over a chunk's edge lands on the opposite edge of the linked chunk: from x = last
        // to x = 0. The links must therefore match the current chunks.
        const int last = PathingChunk.CHUNK_SIZE - 1;
        var (chunk, x, y) = (cell.chunk!, cell.position.X, cell.position.Y);
        m_NeighborPositions[0] = x < last ? In(chunk, x + 1, y) : In(chunk.neighborChunkPlusX, 0, y);
        m_NeighborPositions[1] = x > 0 ? In(chunk, x - 1, y) : In(chunk.neighborChunkMinusX, last, y);
        m_NeighborPositions[2] = y < last ? In(chunk, x, y + 1) : In(chunk.neighborChunkPlusY, x, 0);
        m_NeighborPositions[3] = y > 0 ? In(chunk, x, y - 1) : In(chunk.neighborChunkMinusY, x, last);

        static ChunkLocalPosition In(PathingChunk? chunk, int x, int y) => new(chunk, new TileCell(x, y));
    }
}
