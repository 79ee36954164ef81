using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.PathingChunk;

namespace Marrowick.Content;

/// <summary>Walkable areas of the town, computed from the colours of the ground and the things on it.</summary>
internal sealed class TownGrid
{
    /// <summary>Side of a cell in world units.</summary>
    public const float CellSize = 0.5f;

    private const int Road = 0, Sand = 1, Grass = 3, Lane = 5, Behind = 6, Blocked = WALK_MASK;

    /// <summary>Depth of a thing's footprint as a share of its width.</summary>
    private const float Depth = 0.3f;

    /// <summary>Height of a person in world units.</summary>
    private const float Person = 1.3f;

    private static readonly Colour[] s_Roads =
        [Colour.Parse("#F9E3B4"), Colour.Parse("#D9B777"), Colour.Parse("#E6C88D")];

    private static readonly Colour s_Beach = Colour.Parse("#F6DCA6");

    private readonly SceneObject m_Town;
    private readonly MapPathingGrid m_Grid;

    /// <summary>Cells that become walkable when something has been built.</summary>
    private readonly HashSet<TileCell> m_OpenedLater = [];

    /// <param name="corner">South-west corner of the grid, in the world.</param>
    /// <param name="chunks">Number of chunks in each direction.</param>
    public TownGrid(SceneObject town, Vector2 corner, (int X, int Y) chunks)
    {
        m_Town = town;
        var cells = SceneObject.Draft("Cells", town).AddComponent<TileMap>();
        cells.Transform.Position = new Vector3(corner, 0);
        cells.Transform.LocalScale = Vector3.One / town.Transform.LocalScale;
        cells.CellSize = new Vector2(CellSize);
        m_Grid = town.AddComponent<MapPathingGrid>();
        (m_Grid.tileMap, m_Grid.worldOffset) = (cells, 0.5f);
        m_Grid.chunks =
        [
            .. from y in Enumerable.Range(0, chunks.Y)
               from x in Enumerable.Range(0, chunks.X)
               select new PathingChunk { offset = new TileCell(x, y) },
        ];
        m_Grid.RebuildNeighborReferences();
        m_Grid.GetAxisOffset();
        foreach (var chunk in m_Grid.chunks)
            chunk.nodes.AsSpan().Fill(Blocked | SWIM_MASK);
        town.AddComponent<MapPathfinder>().characterRadius = 1.2f;
    }

    /// <summary>Reads the triangles of the ground. Later ones cover earlier ones.</summary>
    public void ReadGround(MeshRenderer ground)
    {
        var mesh = ground.Mesh!;
        var vertices = mesh.Vertices;
        for (var corners = mesh.Corners; corners is [var first, var second, var third, ..]; corners = corners[3..])
        {
            var colour = (Colour)vertices[first].Colour;
            // Skips soft edges and transparent tints.
            if (((Colour)vertices[second].Colour).A < 1 || ((Colour)vertices[third].Colour).A < 1 || colour.A < 1)
                continue;
            var (a, b, c) = (InGrid(first, vertices), InGrid(second, vertices), InGrid(third, vertices));
            var weight = WeightOf(colour);
            foreach (var cell in CellsIn(Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c))))
            {
                var point = new Vector2(cell.X, cell.Y);
                if (Math.Abs(Side(a, b, point) + Side(b, c, point) + Side(c, a, point)) == 3)
                    Set(cell, LayerType.Walk, weight);
            }
        }

        Vector2 InGrid(int corner, ReadOnlySpan<Vertex> vertices) =>
            m_Grid.WorldToGrid(ground.Transform.ToWorld(vertices[corner].Position).AsVector2());

        static int Side(Vector2 a, Vector2 b, Vector2 point) =>
            Math.Sign((b.X - a.X) * (point.Y - a.Y) - (b.Y - a.Y) * (point.X - a.X));
    }

    /// <summary>Blocks the footprints of all things that can be tapped, except flat ones.</summary>
    /// <param name="isFlat">Tells whether things of a layer are flat.</param>
    public void BlockFootprints(Func<SortingLayer, bool> isFlat)
    {
        foreach (var outline in m_Town.FindAllBelow<PolygonCollider>(withInactive: true))
        {
            var picture = outline.SceneObject.FindBelow<SpriteRenderer>(withInactive: true);
            if (picture == null || isFlat(picture.SortingLayer))
                continue;
            var points = outline.Points.Select(point =>
                outline.Transform.ToWorld(new Vector3(point + outline.Offset, 0)).AsVector2()).ToArray();
            var (min, max) = (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
            if (max.Y - min.Y > Person)
                AvoidBehind(points, min);
            max.Y = min.Y + (max.X - min.X) * Depth;
            BlockRow(min, max);
        }
    }

    /// <summary>Blocks a thing that may be flatter than a cell.</summary>
    public void BlockRow(Vector2 min, Vector2 max)
    {
        var (low, high) = (m_Grid.WorldToGrid(min), m_Grid.WorldToGrid(max));
        var row = MathF.Round((low.Y + high.Y) / 2);
        foreach (var cell in CellsIn(low with { Y = Math.Min(low.Y, row) }, high with { Y = Math.Max(high.Y, row) }))
            Set(cell, LayerType.Walk, Blocked);
    }

    /// <summary>
    /// Lets people take another way where only their heads would show above a thing, as if they stood on its roof.
    /// </summary>
    private void AvoidBehind(Vector2[] outline, Vector2 min)
    {
        foreach (var corner in outline)
        {
            var mirrored = outline.Where(other => other.Y == corner.Y).ToArray();
            var (left, right) = (mirrored.Min(static one => one.X), mirrored.Max(static one => one.X));
            foreach (var cell in CellsIn(
                m_Grid.WorldToGrid(new Vector2(left, Math.Max(min.Y, corner.Y - Person))),
                m_Grid.WorldToGrid(new Vector2(right, corner.Y - Person * 0.2f))))
            {
                if (IsFree(cell, LayerType.Walk))
                    Set(cell, LayerType.Walk, Behind);
            }
        }
    }

    /// <summary>Blocks a rectangle for walking.</summary>
    public void Block(Vector2 min, Vector2 max)
    {
        foreach (var cell in CellsIn(m_Grid.WorldToGrid(min), m_Grid.WorldToGrid(max)))
            Set(cell, LayerType.Walk, Blocked);
    }

    /// <summary>Lets people walk beside the lane of a vehicle, and cross it, but not follow it.</summary>
    public void AddLane(MapPathway lane)
    {
        const int pieces = 100;
        const float reach = 0.6f;
        var data = lane.pathwayData!;
        for (var i = 0; i < data.Segments.Count * pieces; i++)
        {
            var point = data.GetPositionAtSegmentDistance01(i / pieces, i % pieces / (float)pieces);
            foreach (var cell in CellsIn(m_Grid.WorldToGrid(point - new Vector2(reach)), m_Grid.WorldToGrid(point + new Vector2(reach))))
            {
                if (IsFree(cell, LayerType.Walk))
                    Set(cell, LayerType.Walk, Lane);
            }
        }
    }

    /// <summary>Adds an oval area of water for swimming, which blocks walking.</summary>
    public void AddWater(Vector2 middle, Vector2 reach)
    {
        foreach (var cell in CellsIn(m_Grid.WorldToGrid(middle - reach), m_Grid.WorldToGrid(middle + reach)))
        {
            if (((m_Grid.GridToWorld(cell) - middle) / reach).Length() > 1)
                continue;
            Set(cell, LayerType.Walk, Blocked);
            Set(cell, LayerType.Swim, 0);
        }
    }

    /// <summary>Opens a rectangle for walking as soon as the thing appears.</summary>
    public void OpenWith(SceneObject thing, Vector2 min, Vector2 max)
    {
        var cells = CellsIn(m_Grid.WorldToGrid(min), m_Grid.WorldToGrid(max)).ToList();
        m_OpenedLater.UnionWith(cells);
        thing.AddComponent<MapPathingPatch>().chunkPatches =
            [.. cells.GroupBy(MapPathingGrid.GridIntToChunkOffset).Select(PatchFor)];
    }

    /// <summary>Checks that all places of a region can be reached from each other.</summary>
    /// <exception cref="InvalidDataException">One of the places cannot be reached from the others.</exception>
    public void Check(string region, LayerType layer, IEnumerable<SceneObject> places)
    {
        HashSet<TileCell>? reached = null;
        foreach (var place in places)
        {
            var cell = FindStart(place.Transform.Position.AsVector2(), layer)
                ?? throw new InvalidDataException($"Nobody gets to {place.Path} in {region}: there is no free ground.");
            reached ??= Reach(cell, layer);
            if (!reached.Contains(cell))
                throw new InvalidDataException($"Nobody gets to {place.Path} from the other places of {region}.");
        }
    }

    private static int WeightOf(Colour colour) =>
        Array.Exists(s_Roads, road => AreAlike(road, colour)) ? Road
        : AreAlike(s_Beach, colour) ? Sand
        : colour.G > colour.R && colour.R > colour.B ? Grass
        : Blocked;

    private static bool AreAlike(Colour a, Colour b) =>
        Math.Abs(a.R - b.R) + Math.Abs(a.G - b.G) + Math.Abs(a.B - b.B) < 0.02f;

    private static MapPathingPatch.ChunkPatch PatchFor(IGrouping<TileCell, TileCell> cells)
    {
        var patch = new MapPathingPatch.ChunkPatch { chunkOffset = cells.Key, weightIdx = Road };
        foreach (var cell in cells.Select(cell => MapPathingGrid.GridToChunkLocal(cells.Key, cell)))
            patch.locationBits[cell.X] |= 1u << cell.Y;
        return patch;
    }

    /// <summary>Cells whose centre is in a rectangle, clipped to the grid.</summary>
    private IEnumerable<TileCell> CellsIn(Vector2 min, Vector2 max) =>
        from y in Between(min.Y, max.Y)
        from x in Between(min.X, max.X)
        let cell = new TileCell(x, y)
        where ChunkOf(cell) is not null
        select cell;

    private static IEnumerable<int> Between(float from, float to)
    {
        var first = (int)MathF.Ceiling(from);
        return Enumerable.Range(first, Math.Max(0, (int)MathF.Floor(to) - first + 1));
    }

    private PathingChunk? ChunkOf(TileCell cell) => m_Grid.FindChunk(MapPathingGrid.GridIntToChunkOffset(cell));

    private void Set(TileCell cell, LayerType layer, int weight)
    {
        var chunk = ChunkOf(cell)!;
        var local = MapPathingGrid.GridToChunkLocal(chunk.offset, cell);
        chunk.SetLayerWeightIdx(layer, weight, local.X, local.Y);
    }

    private bool IsFree(TileCell cell, LayerType layer)
    {
        if (ChunkOf(cell) is not { } chunk)
            return false;
        var local = MapPathingGrid.GridToChunkLocal(chunk.offset, cell);
        return !chunk.IsMaxLayerWeight(layer, local.X, local.Y)
            || (layer == LayerType.Walk && m_OpenedLater.Contains(cell));
    }

    private TileCell? FindStart(Vector2 place, LayerType layer)
    {
        var own = MapPathingGrid.GridToNearestInt(m_Grid.WorldToGrid(place));
        return IsFree(own, layer) ? own
            : m_Grid.FindClosestNonblockedNode(place, layer) is { } found ? MapPathingGrid.ChunkToGrid(found)
            : null;
    }

    private HashSet<TileCell> Reach(TileCell start, LayerType layer)
    {
        var (found, open) = (new HashSet<TileCell> { start }, new Queue<TileCell>([start]));
        while (open.TryDequeue(out var cell))
        {
            TileCell[] next = [new(cell.X + 1, cell.Y), new(cell.X - 1, cell.Y), new(cell.X, cell.Y + 1), new(cell.X, cell.Y - 1)];
            foreach (var one in next.Where(one => IsFree(one, layer) && found.Add(one)))
                open.Enqueue(one);
        }
        return found;
    }
}
