/*
 * Converts between world positions, grid cells and cells within square chunks, and looks up free
 * cells for pathfinding. World conversions pass through the tile map, then apply a scale and an
 * offset. Created links the chunks to their neighbours and computes that offset. Both are stored,
 * so RebuildNeighborReferences must run again when the chunks change, and GetAxisOffset when the
 * tile map's placement, the scale or the offset changes.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Pathfinding grid of the town, with layers for walking, flying and swimming. Its cells match those of a tile map.
/// </summary>
public sealed class MapPathingGrid : Component
{
    private const int MaxRing = 4;

    /// <summary>
    /// Straight directions come first, so within a ring they win over diagonals.
    /// </summary>
    private static readonly (int X, int Y)[] s_Directions =
        [(1, 0), (0, 1), (-1, 0), (0, -1), (1, 1), (1, -1), (-1, -1), (-1, 1)];

    [Authored] internal TileMap tileMap;
    /// <summary>
    /// Must not be 0, since Unscale divides by it.
    /// </summary>
    [Authored] internal float worldScale = 1;

    /// <summary>Offset of a cell's reference point from its corner, in cells.</summary>
    [Authored] internal float worldOffset;

    public PathingChunk[] chunks = [];

    private Vector3 m_AxisOffset;

    /// <summary>Rounds to the nearest cell, with halves rounded up.</summary>
    public static TileCell GridToNearestInt(Vector2 gridPosition) =>
        new((int)MathF.Floor(gridPosition.X + 0.5f), (int)MathF.Floor(gridPosition.Y + 0.5f));

    /// <summary>
    /// The shift rounds down for negative cells too, where a division would round towards 0: cell
    /// -1 belongs to chunk -1, with local position CHUNK_SIZE - 1. CHUNK_SIZE must be 2 to the
    /// power of CHUNK_SHIFT.
    /// </summary>
    public static TileCell GridIntToChunkOffset(TileCell gridPosition) =>
        new(gridPosition.X >> PathingChunk.CHUNK_SHIFT, gridPosition.Y >> PathingChunk.CHUNK_SHIFT);

    /// <summary>
    /// The result is within the chunk only if the offset is that of the cell's own chunk;
    /// FindClosestNode passes another one and clamps.
    /// </summary>
    public static TileCell GridToChunkLocal(TileCell chunkOffset, TileCell gridPosition) => new(
        gridPosition.X - chunkOffset.X * PathingChunk.CHUNK_SIZE,
        gridPosition.Y - chunkOffset.Y * PathingChunk.CHUNK_SIZE);

    public static TileCell ChunkToGrid(TileCell chunkOffset, TileCell localPosition) => new(
        chunkOffset.X * PathingChunk.CHUNK_SIZE + localPosition.X,
        chunkOffset.Y * PathingChunk.CHUNK_SIZE + localPosition.Y);

    public static Vector2 ChunkToGrid(TileCell chunkOffset, Vector2 localPosition) =>
        new Vector2(chunkOffset.X, chunkOffset.Y) * PathingChunk.CHUNK_SIZE + localPosition;

    /// <param name="position">Must have a chunk.</param>
    public static TileCell ChunkToGrid(ChunkLocalPosition position) =>
        ChunkToGrid(position.chunk!.offset, position.position);

    public PathingChunk? FindChunk(TileCell chunkOffset) =>
        Array.Find(chunks, chunk => chunk.offset.X == chunkOffset.X && chunk.offset.Y == chunkOffset.Y);

    /// <summary>
    /// Outside the grid the result has a null chunk, which callers must check before using the
    /// position.
    /// </summary>
    public ChunkLocalPosition FindNode(Vector2 worldPosition)
    {
        var cell = GridToNearestInt(WorldToGrid(worldPosition));
        return FindChunk(GridIntToChunkOffset(cell)) is { } chunk
            ? new ChunkLocalPosition(chunk, GridToChunkLocal(chunk.offset, cell))
            : default;
    }

    /// <summary>Returns the cell at a world position, or the nearest one at the edge of the grid.</summary>
    public ChunkLocalPosition FindClosestNode(Vector2 worldPosition)
    {
        if (FindNode(worldPosition) is { chunk: not null } found)
            return found;
        if (chunks.Length == 0)
            return default;
        var cell = GridToNearestInt(WorldToGrid(worldPosition));
        // Compares distances to the chunks' centres. Cells count from 0, so the centre is at half
        // the last index: 1.5 for indices 0 to 3.
        var nearest = chunks.MinBy(chunk => Vector2.DistanceSquared(
            ChunkToGrid(chunk.offset, new Vector2((PathingChunk.CHUNK_SIZE - 1) / 2f)), new Vector2(cell.X, cell.Y)))!;
        var local = GridToChunkLocal(nearest.offset, cell);
        const int last = PathingChunk.CHUNK_SIZE - 1;
        return new ChunkLocalPosition(nearest, new TileCell(Math.Clamp(local.X, 0, last), Math.Clamp(local.Y, 0, last)));
    }

    /// <summary>Returns the nearest free cell, or null if there is none nearby.</summary>
    public ChunkLocalPosition? FindClosestNonblockedNode(Vector2 worldPosition, PathingChunk.LayerType layerType)
    {
        var start = FindClosestNode(worldPosition);
        // Without any chunks this returns a value whose chunk is null, not a null result, so
        // callers have to check for both.
        if (start.chunk is null || !IsBlocked(start, layerType))
            return start;
        var middle = ChunkToGrid(start);
        // Tests eight cells per ring, at most 32 in all: ring 2 includes (2, 0) and (2, 2), but
        // not (2, 1). Cells outside the grid are skipped.
        for (var ring = 1; ring <= MaxRing; ring++)
        {
            foreach (var (x, y) in s_Directions)
            {
                var cell = new TileCell(middle.X + x * ring, middle.Y + y * ring);
                if (FindChunk(GridIntToChunkOffset(cell)) is not { } chunk)
                    continue;
                var found = new ChunkLocalPosition(chunk, GridToChunkLocal(chunk.offset, cell));
                if (!IsBlocked(found, layerType))
                    return found;
            }
        }
        return null;
    }

    /// <summary>
    /// Positions outside the grid count as blocked, so a sidestep ends at its edge.
    /// </summary>
    internal bool IsBlockedAt(Vector2 worldPosition, PathingChunk.LayerType layer) =>
        FindNode(worldPosition) is not { chunk: not null } node || IsBlocked(node, layer);

    public Vector2 WorldToGrid(Vector2 worldPosition)
    {
        var cell = tileMap.LocalToCell(tileMap.Transform.FromWorld(Unscale(worldPosition)));
        return new Vector2(cell.X, cell.Y);
    }

    /// <summary>Returns the tile map cell that contains the position.</summary>
    public TileCell WorldToGridInt(Vector2 worldPosition)
    {
        var cell = tileMap.WorldToCell(Unscale(worldPosition));
        return new TileCell(cell.X, cell.Y);
    }

    public Vector2 GridToWorld(TileCell gridPosition) => GridToWorld(new Vector2(gridPosition.X, gridPosition.Y));

    public Vector2 GridToWorld(Vector2 gridPosition)
    {
        // Scaling comes before the offset, and Unscale undoes them in reverse. With a tile map at
        // the origin, unit cells, worldScale 2 and worldOffset 0.5, the offset is (1, 1) and cell
        // (3, 0) lies at (7, 1).
        var point = tileMap.Transform.ToWorld(tileMap.CellToLocal(new Vector3(gridPosition, 0)));
        return (point * worldScale + m_AxisOffset).AsVector2();
    }

    public Vector2 ChunkToWorld(ChunkLocalPosition position) => GridToWorld(ChunkToGrid(position));

    public Vector2 ChunkToWorld(TileCell chunkOffset, TileCell localPosition) =>
        GridToWorld(ChunkToGrid(chunkOffset, localPosition));

    public Vector2 ChunkToWorld(TileCell chunkOffset, Vector2 localPosition) =>
        GridToWorld(ChunkToGrid(chunkOffset, localPosition));

    /// <summary>
    /// A side without a chunk gets null, which the path search treats as the edge of the grid.
    /// </summary>
    public void RebuildNeighborReferences()
    {
        foreach (var chunk in chunks)
        {
            var (x, y) = (chunk.offset.X, chunk.offset.Y);
            chunk.neighborChunkPlusX = FindChunk(new TileCell(x + 1, y));
            chunk.neighborChunkMinusX = FindChunk(new TileCell(x - 1, y));
            chunk.neighborChunkPlusY = FindChunk(new TileCell(x, y + 1));
            chunk.neighborChunkMinusY = FindChunk(new TileCell(x, y - 1));
        }
    }

    public void GetAxisOffset()
    {
        var origin = tileMap.CellToWorld(default);
        // Subtracting the origin leaves the cell's axis without the tile map's position, which
        // GridToWorld already includes. The scale is applied here because the offset is added
        // after scaling.
        var xAxis = (tileMap.CellToWorld(new TileCell(1, 0)) - origin) * worldScale;
        var yAxis = (tileMap.CellToWorld(new TileCell(0, 1)) - origin) * worldScale;
        m_AxisOffset = (xAxis + yAxis) * worldOffset;
    }

    protected override void Created()
    {
        RebuildNeighborReferences();
        GetAxisOffset();
    }

    private static bool IsBlocked(ChunkLocalPosition cell, PathingChunk.LayerType layerType) =>
        cell.chunk!.IsMaxLayerWeight(layerType, cell.position.X, cell.position.Y);

    private Vector3 Unscale(Vector2 worldPosition) => (new Vector3(worldPosition, 0) - m_AxisOffset) / worldScale;
}
