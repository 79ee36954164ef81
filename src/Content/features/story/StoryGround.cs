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

    /// <summary>Nearest free ground.</summary>
    public Vector2 Near(Vector2 point) =>
        m_Grid.FindClosestNonblockedNode(point, PathingChunk.LayerType.Walk) is { chunk: not null } found
            ? m_Grid.ChunkToWorld(found)
            : point;
}
