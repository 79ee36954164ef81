using Marrowick.Engine;

namespace Marrowick.Game;

public static class MapStreamingUtils
{
    public static List<MapChunk.LoadLock> GetLoadLocksForAllChunks(List<MapChunk> chunks) =>
        chunks.ConvertAll(static chunk => chunk.GetLoadLock());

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

    /// <summary>Its bundle need not be fetched first.</summary>
    public static bool CanLoadSyncImmediately(AssetPath assetPath) =>
        DLCController.Instance.BundleQueue.IsDownloaded(assetPath.bundle);

    /// <param name="loadAsync">Never at once; otherwise the asset comes within the call if its bundle is open.</param>
    public static void LoadSyncOrAsync<T>(bool loadAsync, AssetPath assetPath, Action<AssetPath, T?> onComplete)
        where T : EngineObject
    {
        var loader = DLCController.Instance.AssetLoader;
        if (loadAsync)
            loader.LoadAsync(assetPath, onComplete, instantiateIfPrefab: false);
        else
            loader.LoadImmediatelyOrAsync(assetPath, onComplete, instantiateIfPrefab: false);
    }

    /// <summary>What an object takes up in the world with all that is drawn below it, seen or not.</summary>
    public static Rect CalculateStreamingBounds(SceneObject root)
    {
        var place = root.Transform.Position;
        return root.FindAllBelow<Renderer>(withInactive: true)
            .Where(static renderer => renderer as ParticleEmitter == null
                && renderer.GetComponent<IgnoreForChunkBoundsCalc>() == null)
            .Select(static renderer => renderer.Bounds)
            .Where(static bounds => bounds.Size.X != 0 || bounds.Size.Y != 0)
            .Aggregate(new Rect(place.X, place.Y, 0, 0), RectUtils.Encapsulate);
    }
}
