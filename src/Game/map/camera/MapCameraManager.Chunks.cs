using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Moves to parts of the town that may still have to come.</remarks>
public sealed partial class MapCameraManager
{
    /// <summary>Seconds. What has not come by then is given up, and the player can tap again.</summary>
    private const float LongestLoad = 10;

    /// <summary>Of the load that a move waits for; −1 for none.</summary>
    private int m_CameraStreamingLoadLockId = -1;

    public bool IsLoadLockInProgress() => m_CameraStreamingLoadLockId > 0;

    /// <summary>Other moves of the camera cut it short.</summary>
    /// <param name="onAllLoaded">Gets the locks, which it has to release; null when the load is cancelled.</param>
    public void ForceLoadChunksAsCameraOperation(
        List<MapChunk> mapChunks, Action<List<MapChunk.LoadLock>?> onAllLoaded)
    {
        var town = MapStreamingManager.Instance;
        if (town == null)
        {
            InvokeUtils.ProtectedInvoke(onAllLoaded, null);
            return;
        }
        var input = MapSceneManager.Instance.mapInput;
        if (input != null)
            input.PushDisable();
        var (id, isOver) = (0, false);
        id = town.ForceLoadChunks(mapChunks, locks =>
        {
            isOver = true;
            if (m_CameraStreamingLoadLockId == id)
                m_CameraStreamingLoadLockId = -1;
            if (input != null)
                input.PopDisable();
            InvokeUtils.ProtectedInvoke(onAllLoaded, locks);
        });
        if (isOver)
            return;
        m_CameraStreamingLoadLockId = id;
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            if (!isOver && town != null)
                Cancel(town, id);
        }, LongestLoad);
    }

    public void StopCurrentLoadLock()
    {
        var (town, id) = (MapStreamingManager.Instance, m_CameraStreamingLoadLockId);
        if (id > 0 && town != null)
            Cancel(town, id);
    }

    /// <returns>False when the venue has no house in town.</returns>
    public bool CameraPanZoomToVenue(int venueId, Action<bool>? onComplete)
    {
        var button = MapVenueButton.Find(venueId);
        if (button == null)
            InvokeUtils.ProtectedInvoke(onComplete, false);
        else
            button.ZoomTo(onComplete);
        return button != null;
    }

    /// <summary>
    /// Has the part of town with its house brought first, and kept until the camera is there. What has to be fetched
    /// from the server first is not waited for: the camera stays.
    /// </summary>
    public void CameraPanZoomToPotentiallyUnloadedVenue(int venueId, Action<bool>? onComplete = null)
    {
        var town = MapStreamingManager.Instance;
        var chunks = town == null ? null : town.GetChunksWithVenueButton(venueId);
        if (chunks?.TrueForAll(static chunk => DLCController.Instance.BundleQueue.IsDownloaded(chunk.bundleName)) == true)
            LoadAndMove(chunks, done => CameraPanZoomToVenue(venueId, done), null, onComplete);
        else
            InvokeUtils.ProtectedInvoke(onComplete, false);
    }

    /// <returns>False while no van stands on the quay.</returns>
    public bool CameraPanZoomToTruckPark(Action<bool>? onComplete)
    {
        var button = Runtime.Scenes.Find<MapCookEventButton>();
        if (button == null)
            InvokeUtils.ProtectedInvoke(onComplete, false);
        else
            button.ZoomTo(onComplete);
        return button != null;
    }

    /// <summary>Stays where it is when the van is in view.</summary>
    public void CameraPanZoomToPotentiallyUnloadedTruckPark(Action<bool>? onComplete)
    {
        var town = MapStreamingManager.Instance;
        LoadAndMove(town == null ? [] : town.GetChunksWithNamedMapObject("foodtruckpark"), Move, null, onComplete);

        void Move(Action<bool> done)
        {
            var button = Runtime.Scenes.Find<MapCookEventButton>();
            if (button != null
                && MapCameraUtils.IsOnCamera(MapStreamingUtils.CalculateStreamingBounds(button.SceneObject)))
                done(false);
            else
                CameraPanZoomToTruckPark(done);
        }
    }

    public void CameraPanZoomToNIPEventArea(int eventId, Action? onHalfway, Action<bool>? onComplete)
    {
        var town = MapStreamingManager.Instance;
        LoadAndMove(town == null ? [] : town.GetChunksWithNIPArea(eventId), Move, onHalfway, onComplete);

        void Move(Action<bool> done)
        {
            var area = MapSceneManager.GetNIPEventArea(eventId);
            if (area == null)
                Fail(onHalfway, done);
            else
                area.ZoomTo(onHalfway, done);
        }
    }

    public void CameraPanZoomToVVEEventArea(int eventId, Action? onHalfway, Action<bool>? onComplete)
    {
        var town = MapStreamingManager.Instance;
        LoadAndMove(town == null ? [] : town.GetChunksWithVVEArea(eventId), Move, onHalfway, onComplete);

        void Move(Action<bool> done)
        {
            var area = MapSceneManager.GetVVEEventArea(eventId);
            if (area == null)
                Fail(onHalfway, done);
            else
                area.ZoomTo(onHalfway, done);
        }
    }

    /// <summary>Keeps the parts of town until the move is over.</summary>
    /// <param name="move">Has to call back.</param>
    /// <param name="onHalfway">Called here only when there is no move.</param>
    private void LoadAndMove(
        List<MapChunk> chunks, Action<Action<bool>> move, Action? onHalfway, Action<bool>? onComplete)
    {
        KillAllCameraMovementOperations();
        ForceLoadChunksAsCameraOperation(chunks, locks =>
        {
            if (locks is null)
            {
                Fail(onHalfway, onComplete);
                return;
            }
            move(hasMoved =>
            {
                MapStreamingUtils.ReleaseAllLoadLocks(locks);
                InvokeUtils.ProtectedInvoke(onComplete, hasMoved);
            });
        });
    }

    /// <summary>A load that nobody knows any more would hold the town still for ever.</summary>
    private void Cancel(MapStreamingManager town, int id)
    {
        town.CancelForceLoadChunks(id);
        if (m_CameraStreamingLoadLockId == id)
            m_CameraStreamingLoadLockId = -1;
    }
}
