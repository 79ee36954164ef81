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

    /// <summary>What an object takes up in the world with all that is drawn below it, seen or not.</summary>
    public static Rect CalculateStreamingBounds(SceneObject root)
    {
        var place = root.Transform.Position;
        return root.FindAllBelow<Renderer>(withInactive: true)
            .Where(static renderer => renderer as ParticleEmitter == null)
            .Select(static renderer => renderer.Bounds)
            .Where(static bounds => bounds.Size.X != 0 || bounds.Size.Y != 0)
            .Aggregate(new Rect(place.X, place.Y, 0, 0), RectUtils.Encapsulate);
    }
}
