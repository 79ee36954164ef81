using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Positions in the finished town: places, and free ground for people.</summary>
internal sealed class StoryGround
{
    /// <summary>Offset from the lamp to the beach beside the hotel.</summary>
    private static readonly Vector2 s_FootOfLighthouse = new(1.4f, -1.8f);

    /// <summary>Space that each person needs for themselves.</summary>
    private const float Width = 0.95f, Height = 2.1f;

    /// <summary>Distance that people rather stand further away than behind something that hides their feet.</summary>
    private const float Detour = 1;

    private readonly BundleDraft m_Bundle;
    private readonly Dictionary<string, Vector2> m_Places = [];
    private readonly MapPathingGrid m_Grid;
    private readonly TownScenery m_Scenery;

    public StoryGround(ContentBuild build)
    {
        m_Bundle = build.Bundle(ScenePaths.kMap.bundle!);
        var town = build.Content.FindScene(ScenePaths.kMap.name!)!;
        var parts = town.SelectMany(static root => root.FindAllBelow<MapStreamingManager>(withInactive: true))
            .SelectMany(static manager => manager.mapChunks)
            .Select(chunk => build.Bundle(chunk.bundleName).Get<SceneObject>(chunk.prefabName));
        SceneObject[] all = [.. town, .. parts];
        m_Scenery = new TownScenery(build.Content, all);
        // Of several selectors of a place, people meet at one that the camera shows.
        foreach (var place in all.SelectMany(static root => root.FindAllBelow<GroupSelector>(withInactive: true))
            .OrderBy(static selector => selector.ignoreForZoomCalculation))
            m_Places.TryAdd(place.GroupName, place.Transform.Position.AsVector2());
        m_Grid = town.SelectMany(static root => root.FindAllBelow<MapPathingGrid>(withInactive: true)).First();
        CheckStops(all);
        KeepOffThings();
        CheckWays(all);
    }

    /// <param name="name">Name of a resident of the town.</param>
    public SceneObject Person(string name) => m_Bundle.Get<SceneObject>($"town_{name}");

    public Vector2 PlaceOf(string place) => m_Places.TryGetValue(place, out var found)
        ? found
        : throw new InvalidDataException($"There is no place \"{place}\" in town.");

    /// <summary>Centre of a group that meets at the place.</summary>
    public Vector2 MeetingAt(string place) =>
        PlaceOf(place) + (place == "beacon" ? s_FootOfLighthouse : Vector2.Zero);

    /// <summary>
    /// Finds a short way to the ground nearest to the point where a person is seen, hides nobody, and stands on nothing.
    /// </summary>
    /// <param name="side">Direction from which the person should come.</param>
    /// <param name="others">Ways of the others, who walk at the same time, or stand still.</param>
    /// <returns>First and last point; null if there is no such ground nearby.</returns>
    public List<Vector2>? FindWay(Vector2 point, Vector2 side, IReadOnlyCollection<(Vector2 Start, Vector2 End)> others)
    {
        const int reach = 6;
        const float shortest = 0.7f, longest = 1.3f;
        var around = (
            from x in Enumerable.Range(-reach, 2 * reach + 1)
            from y in Enumerable.Range(-reach, 2 * reach + 1)
            select Near(point + 0.5f * new Vector2(x, y))).Distinct().Where(m_Scenery.HasRoomAt).ToArray();
        foreach (var end in around.Where(spot => IsFree(spot, 1)).OrderBy(CostOf))
        {
            var starts = around.Where(start => Vector2.Distance(start, end) is > shortest and < longest
                && IsFree(start, 0) && m_Scenery.HasRoomAt((start + end) / 2) && IsFree((start + end) / 2, 0.5f)).ToArray();
            if (starts.Length > 0)
                return [starts.MaxBy(start => Vector2.Dot(start - end, side)), end];
        }
        return null;

        float CostOf(Vector2 spot) => Vector2.Distance(spot, point) + (m_Scenery.HidesFeetAt(spot) ? Detour : 0);

        // "progress": share of the way that everybody has walked.
        bool IsFree(Vector2 spot, float progress) => !others.Any(other =>
        {
            var gap = Vector2.Abs(Vector2.Lerp(other.Start, other.End, progress) - spot);
            return gap.X < Width && gap.Y < Height;
        });
    }

    /// <summary>Checks that people stop beside the things that get built, not in them.</summary>
    /// <exception cref="InvalidDataException">Somebody would be hidden there, or stand in something.</exception>
    private void CheckStops(IEnumerable<SceneObject> town)
    {
        // Regions without an area belong to animals. Stops outside of regions belong to a place, and may be in it.
        var crowded = town.SelectMany(static root => root.FindAllBelow<MapHardpoint>(withInactive: true))
            .Where(stop => IsForPeople(stop.SceneObject.FindAbove<SpawnRegion>())
                && !m_Scenery.HasRoomAt(stop.Transform.Position.AsVector2()))
            .Select(static stop => stop.SceneObject.Path).ToArray();
        if (crowded.Length > 0)
            throw new InvalidDataException($"There is no room for a person at {string.Join(", ", crowded)}.");

        static bool IsForPeople(SpawnRegion? region) => region != null && region.GetComponent<BoxCollider>() != null;
    }

    /// <summary>
    /// Blocks what is left of the ways that lead through things, in any of their looks. Their footprints are only rough.
    /// </summary>
    private void KeepOffThings()
    {
        const int size = PathingChunk.CHUNK_SIZE;
        foreach (var chunk in m_Grid.chunks)
        {
            for (var i = 0; i < size * size; i++)
            {
                var cell = new TileCell(i % size, i / size);
                var here = m_Grid.ChunkToWorld(new ChunkLocalPosition(chunk, cell));
                if (!chunk.IsMaxLayerWeight(PathingChunk.LayerType.Walk, cell.X, cell.Y) && m_Scenery.IsInWay(here, TownGrid.CellSize))
                    chunk.SetLayerWeightIdx(PathingChunk.LayerType.Walk, PathingChunk.WALK_MASK, cell.X, cell.Y);
            }
        }
    }

    /// <summary>Checks that people can still walk between the stops of their region.</summary>
    /// <exception cref="InvalidDataException">There is no way to one of the stops.</exception>
    private void CheckWays(IEnumerable<SceneObject> town)
    {
        foreach (var region in town.SelectMany(static root => root.FindAllBelow<SpawnRegion>(withInactive: true))
            .Where(static region => region.GetComponent<BoxCollider>() != null))
        {
            var stops = region.SceneObject.FindAllBelow<MapHardpoint>(withInactive: true);
            var reached = Reach(StartOf(stops[0]));
            var lost = stops.Where(stop => !reached.Contains(StartOf(stop))).Select(static stop => stop.SceneObject.Path).ToArray();
            if (lost.Length > 0)
                throw new InvalidDataException($"Things block the way to {string.Join(", ", lost)}.");
        }

        TileCell StartOf(MapHardpoint stop) => MapPathingGrid.GridToNearestInt(
            m_Grid.WorldToGrid(Near(stop.Transform.Position.AsVector2())));
    }

    private HashSet<TileCell> Reach(TileCell start)
    {
        var (found, open) = (new HashSet<TileCell> { start }, new Queue<TileCell>([start]));
        while (open.TryDequeue(out var cell))
        {
            TileCell[] next = [new(cell.X + 1, cell.Y), new(cell.X - 1, cell.Y), new(cell.X, cell.Y + 1), new(cell.X, cell.Y - 1)];
            foreach (var one in next)
            {
                if (!m_Grid.IsBlockedAt(m_Grid.GridToWorld(one), PathingChunk.LayerType.Walk) && found.Add(one))
                    open.Enqueue(one);
            }
        }
        return found;
    }

    /// <summary>Finds the nearest ground on which people can stand.</summary>
    public Vector2 Near(Vector2 point) =>
        m_Grid.FindClosestNonblockedNode(point, PathingChunk.LayerType.Walk) is { chunk: not null } found
            ? m_Grid.ChunkToWorld(found)
            : point;
}
