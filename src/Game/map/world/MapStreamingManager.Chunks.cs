/*
 * Moves map chunks through their loading states and frees memory afterwards. SpawnUnspawnChunks
 * compares chunks with the camera areas and passes them to BeginSpawn or BeginUnspawn; a load ends
 * in OnChunkLoaded, and a chunk without its bundle waits until a bundle event tries again.
 * Unloaded chunks and assets only raise m_UnloadUnusedAssetsWhenOk, on which
 * CallUnloadUsedAssetsIfNeeded acts at a quiet moment. The rectangle lists are taken from a shared
 * pool and must be returned after use.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Loading and unloading of map chunks.</remarks>
public sealed partial class MapStreamingManager
{
    /// <summary>Seconds out of view before a chunk is unloaded.</summary>
    private const float UnloadDelay = 2;

    /// <summary>
    /// Applies to assets reported through CountAssetUnloaded; unloading a whole chunk requests the
    /// cleaning by itself.
    /// </summary>
    private const int UnloadsUntilCleaning = 40;

    /// <summary>Seconds for which the camera must stand still before unused memory is freed.</summary>
    private const float Rest = 1;

    /// <summary>Seconds after which memory is freed in any case.</summary>
    private const float MaxCleanupDelay = 5;

    /// <summary>
    /// A squared distance: camera moves of less than about 0.32 units between two checks count as
    /// standing still.
    /// </summary>
    private const float MinMoveSquared = 0.1f;

    private bool m_UnloadUnusedAssetsWhenOk;
    private int m_AssetUnloadCount;
    private Vector3 m_LastCameraPosition;
    private float m_TimeCameraStopped;
    private float m_TotalTimeWaitingToUnload;

    public void CountAssetUnloaded()
    {
        if (++m_AssetUnloadCount < UnloadsUntilCleaning)
            return;
        (m_UnloadUnusedAssetsWhenOk, m_AssetUnloadCount) = (true, 0);
    }

    /// <summary>Unloads everything outside the view. Called when the system is low on memory.</summary>
    public void UnloadAsMuchAsPossible()
    {
        var near = Take(Tuning.BoundsType.ChunkIn);
        foreach (var chunk in mapChunks)
        {
            if (chunk.State is not (MapChunkState.WaitingForBundle or MapChunkState.Loaded))
                continue;
            // Neither the delay nor the page matters here, unlike in SpawnOrUnspawn. Chunks that
            // stay are asked to give up what they can through their streaming root.
            if (!RectUtils.Overlaps(chunk.bounds, near) && !chunk.IsLoadLocked)
                BeginUnspawn(chunk);
            else if (chunk.StreamingRoot != null)
                chunk.StreamingRoot.UnloadAsMuchAsPossible();
        }
        ListPool<Rect>.SharedInstance.Return(near);
        // Delayed because the objects destroyed above may still hold their assets at this point.
        DelayedCallbackExecutor.Instance.Add(static () => LowMemoryUtils.UnloadUnusedAssets(null));
    }

    /// <summary>Loads or unloads at most one chunk per frame.</summary>
    private void SpawnUnspawnChunks()
    {
        // Chunks are loaded by one area and kept by another, so that one at the edge is not loaded
        // and unloaded in turn. The initial load uses the keeping area for both.
        var near = Take(IsInitialLoad ? Tuning.BoundsType.ChunkOut : Tuning.BoundsType.ChunkIn);
        var kept = Take(Tuning.BoundsType.ChunkOut);
        foreach (var chunk in mapChunks)
        {
            // Chunks earlier in the list take precedence. One that merely starts to wait for its
            // bundle also uses up the frame's turn.
            if (SpawnOrUnspawn(chunk, near, kept))
                break;
        }
        ListPool<Rect>.SharedInstance.Return(near);
        ListPool<Rect>.SharedInstance.Return(kept);
    }

    /// <returns>Whether the chunk was loaded or unloaded.</returns>
    private bool SpawnOrUnspawn(MapChunk chunk, List<Rect> near, List<Rect> kept)
    {
        if (chunk.State == MapChunkState.Unloaded)
        {
            chunk.UnspawnTimer = 0;
            if (!IsWanted(near))
                return false;
            BeginSpawn(chunk);
            return true;
        }
        if (chunk.State is not (MapChunkState.WaitingForBundle or MapChunkState.Loaded))
            return false;
        if (IsWanted(kept))
        {
            chunk.UnspawnTimer = 0;
            return false;
        }
        chunk.UnspawnTimer += Runtime.Clock.FrameTime;
        // On the current page with frames of 0.5 seconds, the timer reaches 2.0 on the fourth
        // unwanted frame, which is not enough, and 2.5 on the fifth, which unloads the chunk. On
        // other pages any time above 0 suffices.
        if (chunk.UnspawnTimer <= (chunk.page == currentPage ? UnloadDelay : 0))
            return false;
        BeginUnspawn(chunk);
        return true;

        // A load lock overrides the page and the view, but not invalid tags.
        bool IsWanted(List<Rect> rects) => chunk.TagsValid
            && ((chunk.page == currentPage && RectUtils.Overlaps(chunk.bounds, rects)) || chunk.IsLoadLocked);
    }

    private void BeginSpawn(MapChunk chunk)
    {
        // Waiting chunks are accepted as well, because the bundle events call this method again
        // for them.
        if (chunk.State is not (MapChunkState.Unloaded or MapChunkState.WaitingForBundle))
            return;
        if (!DLCController.Instance.BundleQueue.IsDownloaded(chunk.bundleName))
        {
            chunk.State = MapChunkState.WaitingForBundle;
            return;
        }
        chunk.State = MapChunkState.Loading;
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
            new AssetPath(chunk.bundleName, chunk.prefabName), (_, template) => OnChunkLoaded(chunk, template));
    }

    private void OnChunkLoaded(MapChunk chunk, SceneObject? template)
    {
        if (this == null)
            return;
        if (template == null)
        {
            // SpawnOrUnspawn skips this state, so the camera does not trigger another attempt.
            chunk.State = MapChunkState.LoadFailed;
            return;
        }
        var made = template.CopyInto(SceneObject.Scene!);
        made.Name = template.Name;
        (chunk.Instance, chunk.State) = (made, MapChunkState.Loaded);
        MapCharacterManager.Refresh();
    }

    private void BeginUnspawn(MapChunk chunk)
    {
        // A waiting chunk has no objects yet, so it returns to Unloaded at once and the next test
        // ends the method.
        if (chunk.State == MapChunkState.WaitingForBundle)
            chunk.State = MapChunkState.Unloaded;
        if (chunk.State != MapChunkState.Loaded)
            return;
        chunk.State = MapChunkState.Unloading;
        if (chunk.Instance != null)
        {
            // Characters must leave before the chunk is destroyed, or they would be destroyed
            // along with it.
            RemoveAnyReparentedCharacters(chunk.Instance);
            chunk.Instance.Destroy();
        }
        chunk.Instance = null;
        // Until this delayed call the chunk stays in Unloading, which keeps SpawnOrUnspawn from
        // loading it again too early.
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            if (this == null)
                return;
            MapCharacterManager.Refresh();
            m_UnloadUnusedAssetsWhenOk = true;
            chunk.State = MapChunkState.Unloaded;
        });
    }

    /// <summary>Detaches characters from a chunk before it is unloaded.</summary>
    public static void RemoveAnyReparentedCharacters(SceneObject root)
    {
        foreach (var zone in root.FindAllBelow<MapCharacterReparentingZone>(withInactive: true))
        {
            zone.RemoveAnyReparentedCharacters();
            zone.IsEnabled = false;
        }
    }

    private void OnBundleOpened(string bundle)
    {
        // The bundle name is not compared, so each opened bundle retries all waiting chunks.
        // BeginSpawn leaves those waiting whose own bundle is not downloaded.
        foreach (var chunk in mapChunks.Where(static chunk => chunk.State == MapChunkState.WaitingForBundle))
            BeginSpawn(chunk);
    }

    private void OnBundleDownloaded(string bundle)
    {
        foreach (var chunk in mapChunks.Where(chunk =>
            chunk.State == MapChunkState.WaitingForBundle && chunk.bundleName == bundle))
            BeginSpawn(chunk);
    }

    /// <summary>
    /// Frees unused memory, but not during story scenes, nor while the camera is moving unless that takes too long.
    /// </summary>
    private void CallUnloadUsedAssetsIfNeeded()
    {
        if (!m_UnloadUnusedAssetsWhenOk)
        {
            m_TotalTimeWaitingToUnload = 0;
            return;
        }
        var seconds = Runtime.Clock.FrameTime;
        m_TotalTimeWaitingToUnload += seconds;
        var seen = MapCameraUtils.GetCameraBounds(1);
        // Half the visible height serves as the third coordinate, so zooming counts as movement
        // even if the center stays in place.
        var camera = new Vector3(seen.Min + seen.Size / 2, seen.Height / 2);
        var stands = Vector3.DistanceSquared(camera, m_LastCameraPosition) < MinMoveSquared;
        m_TimeCameraStopped = stands ? m_TimeCameraStopped + seconds : 0;
        m_LastCameraPosition = camera;
        // A resting camera allows the cleaning after more than 1 second, a moving one after more
        // than 5. A story scene holds it back without limit while both timers go on, so it can
        // follow directly afterwards.
        if ((m_TimeCameraStopped <= Rest && m_TotalTimeWaitingToUnload <= MaxCleanupDelay)
            || SceneManager.Instance.StoryInProgress)
            return;
        LowMemoryUtils.UnloadUnusedAssets(null);
        (m_UnloadUnusedAssetsWhenOk, m_TimeCameraStopped, m_TotalTimeWaitingToUnload) = (false, 0, 0);
    }
}
