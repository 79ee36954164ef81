/*
 * Gathers load locks from chunks and streaming nodes, releases them, and works out how much of the
 * world a streamed object covers. A caller takes locks through the Get methods, can poll
 * AreAllLoadLocksReady until the nodes have settled, and hands the same list to
 * ReleaseAllLoadLocks when it is done. The class keeps no state of its own beyond two constant
 * rectangles, so ownership of the locks lies with the caller.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public static class MapStreamingUtils
{
    /// <summary>
    /// Reaches from -99,999 to 99,999 on both axes, since -99,999 + 199,998 = 99,999.
    /// </summary>
    private static readonly Rect s_Everywhere = new(-99_999, -99_999, 199_998, 199_998);

    /// <summary>Inverted bounds, which become those of the first rectangle merged into them.</summary>
    private static readonly Rect s_Nothing = new(
        float.PositiveInfinity, float.PositiveInfinity, float.NegativeInfinity, float.NegativeInfinity);

    public static List<MapChunk.LoadLock> GetLoadLocksForAllChunks(List<MapChunk> chunks) =>
        chunks.ConvertAll(static chunk => chunk.GetLoadLock());

    /// <summary>
    /// Accepts null. The list is emptied after the release, so a second call with it does not
    /// release the same locks again.
    /// </summary>
    public static void ReleaseAllLoadLocks(List<MapChunk.LoadLock>? loadLocks)
    {
        loadLocks?.ForEach(static loadLock => loadLock.Release());
        loadLocks?.Clear();
    }

    public static List<MapStreamingNode.LoadLock> GetLoadLocksForAllChildNodes(SceneObject root, bool withInactive) =>
        root.FindAllBelow<MapStreamingNode>(withInactive).ConvertAll(static node => node.GetLoadLock());

    public static void ReleaseAllLoadLocks(List<MapStreamingNode.LoadLock>? loadLocks)
    {
        loadLocks?.ForEach(static loadLock => loadLock.Release());
        loadLocks?.Clear();
    }

    /// <summary>Returns null when the object itself is not streamed.</summary>
    public static MapStreamingNode.LoadLock? GetLoadLock(SceneObject obj)
    {
        // Looks only at the object itself, not at its children or parents.
        var node = obj.GetComponent<MapStreamingNode>();
        return node == null ? null : node.GetLoadLock();
    }

    /// <summary>Returns whether all locked nodes are loaded. Destroyed, inactive and failed ones are ignored.</summary>
    public static bool AreAllLoadLocksReady(
        List<MapStreamingNode.LoadLock> loadLocks, bool waitingForBundleCountsAsReady) =>
        loadLocks.TrueForAll(held => held.Node == null || !held.Node.SceneObject.IsActiveInTree
            || held.Node.State is MapStreamingNodeState.Loaded or MapStreamingNodeState.LoadFailed
            || (waitingForBundleCountsAsReady && held.Node.State == MapStreamingNodeState.WaitingForBundle));

    /// <summary>Makes all loaded tile maps redraw.</summary>
    public static void TouchAllTilemapsInScene()
    {
        var town = MapStreamingManager.Instance;
        if (town == null)
            return;
        // Chunks without an instance have no tile maps to redraw and are skipped.
        foreach (var chunk in town.mapChunks)
        {
            if (chunk.Instance != null)
                chunk.Instance.FindAllBelow<TileMap>(withInactive: true).ForEach(static tiles => tiles.RefreshAll());
        }
    }

    /// <summary>Returns whether the asset can be loaded without downloading its bundle.</summary>
    public static bool CanLoadSyncImmediately(AssetPath assetPath) =>
        DLCController.Instance.BundleQueue.IsDownloaded(assetPath.bundle);

    /// <param name="loadAsync">False to load the asset synchronously if its bundle is open.</param>
    public static void LoadSyncOrAsync<T>(bool loadAsync, AssetPath assetPath, Action<AssetPath, T?> onComplete)
        where T : EngineObject
    {
        // Both branches pass on the same callback and never instantiate prefabs. They differ only
        // in whether an immediate load is tried first.
        var loader = DLCController.Instance.AssetLoader;
        if (loadAsync)
            loader.LoadAsync(assetPath, onComplete, instantiateIfPrefab: false);
        else
            loader.LoadImmediatelyOrAsync(assetPath, onComplete, instantiateIfPrefab: false);
    }

    /// <summary>Calculates the world bounds of all renderers below an object, including inactive ones.</summary>
    public static Rect CalculateStreamingBounds(SceneObject root)
    {
        // Either component makes the object count as near wherever the camera is, so nothing needs
        // measuring.
        if (root.FindBelow<MapChunkAlwaysLoadedFlag>() != null || root.FindBelow<MapInstancedGrid>() != null)
            return s_Everywhere;
        // Without a tile map the bounds start as a point at the object's position, which the
        // result then includes. With one, only what is merged below counts.
        var place = root.Transform.Position;
        var bounds = root.FindBelow<TileMap>(withInactive: true) == null
            ? new Rect(place.X, place.Y, 0, 0)
            : s_Nothing;
        // Renderers without any extent are dropped, as they would stretch the bounds to a place
        // where nothing is drawn. One that is flat on a single axis, such as 3 by 0, still counts.
        var drawn = root.FindAllBelow<Renderer>(withInactive: true)
            .Where(static renderer => renderer as TileMap == null && renderer as ParticleEmitter == null
                && Counts(renderer))
            .Select(static renderer => renderer.Bounds)
            .Where(static bounds => bounds.Size.X != 0 || bounds.Size.Y != 0);
        // Nested nodes contribute their stored bounds. Those with zero size and a zero corner are
        // taken as unset, and would otherwise pull the result to the world's origin.
        var streamed = root.FindAllBelow<MapStreamingNode>(withInactive: true)
            .Where(Counts)
            .Select(static node => node.bounds)
            .Where(static bounds => bounds.Size != Vector2.Zero || bounds.Min != Vector2.Zero);
        return streamed.Aggregate(drawn.Aggregate(bounds, RectUtils.Encapsulate), RectUtils.Encapsulate);
    }

    private static bool Counts(Component part) => part.GetComponent<IgnoreForChunkBoundsCalc>() == null;
}
