/*
 * Turns the finished children of Root into chunk records for the streaming map. Cut sets aside
 * what BelongsToScene recognises and sorts the rest by position with QuarterOf. MakeChunk then
 * moves each group under a root of its own, where LetStream swaps pictures for streaming nodes and
 * ListContents records the keys of what is inside. The root goes into a bundle of m_Build, and the
 * returned MapChunk refers to it by bundle and prefab name.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Splits the town into chunks that are loaded near the camera. Each has a bundle of its own.</remarks>
internal sealed partial class Town
{
    private const string ChunkBundle = "bundle_map_chunk_";

    /// <summary>
    /// Must hold each name that QuarterOf can return. A lookup gives an empty group for an unknown
    /// key, so objects of a quarter missing here would stay in Root without any error.
    /// </summary>
    private static readonly string[] s_Quarters = ["old_town", "farm", "south", "harbour"];

    /// <summary>
    /// Call it last: it moves objects out of the scene into chunks. Ground, sky, sea, restaurants, tiles, and objects
    /// that other parts refer to stay in the scene.
    /// </summary>
    public MapChunk[] Cut()
    {
        var assets = m_Build.Content.ListPlaces();
        // ToLookup runs at once, so the sorting is complete before MakeChunk starts to take
        // children away from Root.
        var things = Root.Children.Where(static thing => !BelongsToScene(thing)).ToLookup(QuarterOf);
        return [.. s_Quarters.Select(quarter => MakeChunk(quarter, things[quarter], assets)), MakeWinter(assets)];
    }

    /// <summary>
    /// The first matching arm wins, so the order of the arms matters. In pixels, (-420, 1550) is
    /// "farm" although it lies below 1040, (1900, 1570) is "south" although it lies beyond 1600,
    /// and (1600, 1040) is still "old_town" because the comparisons are strict.
    /// </summary>
    private static string QuarterOf(SceneObject thing)
    {
        var (x, y) = (thing.Transform.LocalPosition.X, -thing.Transform.LocalPosition.Y);
        return (x * Artwork.PixelsPerUnit, y * Artwork.PixelsPerUnit) switch
        {
            ( < 0, _) => "farm",
            (_, > 1040) => "south",
            ( > 1600, _) => "harbour",
            _ => "old_town",
        };
    }

    /// <summary>
    /// Drift and a ground sprite count only on the object itself, the other components also further
    /// down. A ground sprite on a child therefore does not keep its parent in the scene.
    /// </summary>
    private static bool BelongsToScene(SceneObject thing) =>
        thing.GetComponent<Drift>() != null
        || thing.GetComponents<SpriteRenderer>().Exists(static shown => shown.SortingLayer == s_Ground)
        || Has<MeshRenderer>(thing) || Has<TileMap>(thing) || Has<SpriteMask>(thing) || Has<WaterShimmer>(thing)
        || Has<MapVenueButton>(thing) || Has<VenueOpenClosedSelector>(thing) || Has<MapGenericButton>(thing)
        || Has<MapSpawnObjectLocation>(thing) || Has<VovadazTreasureLocation>(thing)
        || Has<SpawnRegion>(thing) || Has<MapPathway>(thing)
        || Has<MapPathwayFollower>(thing) || Has<MapTapSink>(thing) || Has<MapPathingPatch>(thing);

    private static bool Has<T>(SceneObject thing) where T : Component => thing.FindBelow<T>(withInactive: true) != null;

    private MapChunk MakeChunk(
        string name, IEnumerable<SceneObject> things, IReadOnlyDictionary<EngineObject, (string, string)> assets)
    {
        // The new root copies position and scale from Root, so children that keep their local
        // values (keepWorld: false) end up where they were.
        var root = SceneObject.Draft(name);
        root.Transform.LocalPosition = Root.Transform.LocalPosition;
        root.Transform.LocalScale = Root.Transform.LocalScale;
        // ToList takes a copy, since re-parenting could disturb a lazy sequence that walks the old
        // parent's children.
        foreach (var thing in things.ToList())
            thing.SetParent(root, keepWorld: false);
        LetStream(root, assets);
        root.AddComponent<RegisterInteractibleElements>();
        var streaming = root.AddComponent<MapStreamingRoot>();
        var chunk = new MapChunk
        {
            prefabName = name,
            bundleName = ChunkBundle + name,
            bounds = MapStreamingUtils.CalculateStreamingBounds(root),
            mapChunkCachedData = ListContents(root),
        };
        // Simple objects are activated a few at a time.
        streaming.childrenToEnable = [.. root.Children.Where(thing => thing.IsActive && !Has<GroupSelector>(thing))];
        // Runs after the list is filled, because the list selects by IsActive. Objects that were
        // already inactive are not in it, so they are not switched on with the rest.
        streaming.childrenToEnable.ForEach(static thing => thing!.IsActive = false);
        m_Build.Bundle(chunk.bundleName).Add(name, root);
        return chunk;
    }

    /// <summary>Lists the contents in the order in which the game looks for them.</summary>
    private static MapChunkCachedData ListContents(SceneObject root)
    {
        return new()
        {
            groupSelectors = List<GroupSelector, string>(static place => place.GroupName, StringComparer.Ordinal),
            venueButtonIds = List<MapVenueButton, int>(static button => button.venueId),
            namedMapObjects = List<NamedMapObject, string>(static thing => thing.mapObjectName, StringComparer.Ordinal),
            mapNIPEventAreaIds = List<MapNIPEventArea, int>(static area => area.eventId),
            mapOdalieVaultEventAreaIds = List<MapVVEEventArea, int>(static area => area.eventId),
        };

        // Distinct is needed because several objects may share one group name. Ordinal order
        // compares character codes, so "Z" comes before "a" whatever the culture. Without a
        // comparer, the default order of the key applies.
        TKey[] List<T, TKey>(Func<T, TKey> key, IComparer<TKey>? order = null) where T : Component =>
            [.. root.FindAllBelow<T>(withInactive: true).Select(key).Distinct().Order(order)];
    }

    /// <summary>
    /// Makes figures and looks load their pictures when they are near. Assets shared by the whole town stay loaded.
    /// </summary>
    private static void LetStream(SceneObject root, IReadOnlyDictionary<EngineObject, (string, string)> assets)
    {
        foreach (var shown in root.FindAllBelow<SpriteRenderer>(withInactive: true).Where(IsPartOfLook))
        {
            // A sprite without a listed place keeps its direct reference and is loaded with the
            // chunk.
            if (!assets.TryGetValue(shown.Sprite!, out var place))
                continue;
            // The node measures the bounds of the renderer, so it has to be added before the
            // sprite is cleared.
            AddNode<MapSpriteStreamingNode>(shown, place);
            shown.Sprite = null;
        }
        foreach (var figure in root.FindAllBelow<SkeletonAnimation>(withInactive: true))
        {
            // The construction waits for the end of the animation.
            if (figure.SceneObject.FindAbove<MapConstructionStates>() != null)
                continue;
            // Unlike the sprites above, a skeleton that is not listed fails here with an
            // exception.
            var place = assets[figure.Data!];
            // The figure is built first so that AddNode can measure it, then built again without
            // data to drop the skeleton.
            figure.Initialise(overwrite: true);
            AddNode<MapSpineStreamingNode>(figure, place);
            figure.Data = null;
            figure.Initialise(overwrite: true);
        }
    }

    /// <summary>
    /// States whose names start with "!", such as the holder of a build marker, are shown in
    /// several states of a place, so their sprites stay loaded.
    /// </summary>
    private static bool IsPartOfLook(SpriteRenderer shown) =>
        GroupSelector.GetCurrentGroupSelectorAndState(shown.SceneObject, out _, out var state)
        && state!.Name[0] != '!';

    private static void AddNode<T>(Renderer shown, (string Bundle, string Name) place) where T : MapStreamingNode, new()
    {
        var node = shown.SceneObject.AddComponent<T>();
        (node.bundleName, node.assetName) = place;
        // Stores the bounds relative to the position of the object. With a lower left corner at
        // (3, 4), a size of (4, 2) and the object at (5, 4), the result is (-2, 0, 4, 2).
        var (bounds, middle) = (shown.Bounds, shown.Transform.Position);
        node.localBounds = new Rect(
            bounds.Min.X - middle.X, bounds.Min.Y - middle.Y, bounds.Size.X, bounds.Size.Y);
    }
}
