using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Positions in the finished town: places, and free ground for people.</summary>
internal sealed class StoryGround
{
    /// <summary>Offset from the lamp to the beach beside the hotel.</summary>
    private static readonly Vector2 s_FootOfLighthouse = new(1.4f, -1.8f);

    private readonly BundleDraft m_Bundle;
    private readonly Dictionary<string, Vector2> m_Places = [];
    private readonly MapPathingGrid m_Grid;

    public StoryGround(ContentBuild build)
    {
        m_Bundle = build.Bundle(ScenePaths.kMap.bundle!);
        var town = build.Content.FindScene(ScenePaths.kMap.name!)!;
        var parts = town.SelectMany(static root => root.FindAllBelow<MapStreamingManager>(withInactive: true))
            .SelectMany(static manager => manager.mapChunks)
            .Select(chunk => build.Bundle(chunk.bundleName).Get<SceneObject>(chunk.prefabName));
        foreach (var place in town.Concat(parts)
            .SelectMany(static root => root.FindAllBelow<GroupSelector>(withInactive: true)))
            m_Places.TryAdd(place.GroupName, place.Transform.Position.AsVector2());
        m_Grid = town.SelectMany(static root => root.FindAllBelow<MapPathingGrid>(withInactive: true)).First();
    }

    /// <param name="name">Name of a resident of the town.</param>
    public SceneObject Person(string name) => m_Bundle.Get<SceneObject>($"town_{name}");

    public Vector2 PlaceOf(string place) => m_Places.TryGetValue(place, out var found)
        ? found
        : throw new InvalidDataException($"There is no place \"{place}\" in town.");

    /// <summary>Centre of a group that meets at the place.</summary>
    public Vector2 MeetingAt(string place) =>
        PlaceOf(place) + (place == "beacon" ? s_FootOfLighthouse : Vector2.Zero);

    /// <summary>Finds the nearest ground where somebody hides none of the others, if there is any.</summary>
    /// <param name="others">Positions of the others.</param>
    public Vector2 NearBeside(Vector2 point, IReadOnlyCollection<Vector2> others)
    {
        const float step = 0.4f, width = 0.85f, height = 1.5f;
        const int reach = 6;
        var around =
            from x in Enumerable.Range(-reach, 2 * reach + 1)
            from y in Enumerable.Range(-reach, 2 * reach + 1)
            select Near(point + step * new Vector2(x, y));
        return around.Where(spot => !others.Any(other =>
                Math.Abs(other.X - spot.X) < width && Math.Abs(other.Y - spot.Y) < height))
            .DefaultIfEmpty(Near(point))
            .MinBy(spot => Vector2.DistanceSquared(spot, point));
    }

    /// <summary>Finds the nearest ground on which people can stand.</summary>
    public Vector2 Near(Vector2 point) =>
        m_Grid.FindClosestNonblockedNode(point, PathingChunk.LayerType.Walk) is { chunk: not null } found
            ? m_Grid.ChunkToWorld(found)
            : point;
}
