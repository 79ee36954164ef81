using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Camera moves to parts of the town that may not be loaded yet.</remarks>
public sealed partial class MapCameraManager
{
    /// <summary>Timeout in seconds. After it, the load is abandoned and input is unlocked.</summary>
    private const float LoadTimeout = 10;

    /// <summary>Id of the load that a move is waiting for; −1 for none.</summary>
    private int m_CameraStreamingLoadLockId = -1;

    public bool IsLoadLockInProgress() => m_CameraStreamingLoadLockId > 0;

    /// <summary>Loads map chunks as a camera operation, which other camera moves can interrupt.</summary>
    /// <param name="onAllLoaded">Receives the locks, which it must release; null when the load was cancelled.</param>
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
        }, LoadTimeout);
    }

    public void StopCurrentLoadLock()
    {
        var (town, id) = (MapStreamingManager.Instance, m_CameraStreamingLoadLockId);
        if (id > 0 && town != null)
            Cancel(town, id);
    }

    /// <returns>False when the venue has no building in town.</returns>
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
    /// Loads the chunk with the venue's building, keeps it and moves the camera there. The camera stays if the chunk
    /// would first have to be downloaded.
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

    /// <returns>False when there is no food truck in town.</returns>
    public bool CameraPanZoomToTruckPark(Action<bool>? onComplete)
    {
        var button = Runtime.Scenes.Find<MapCookEventButton>();
        if (button == null)
            InvokeUtils.ProtectedInvoke(onComplete, false);
        else
            button.ZoomTo(onComplete);
        return button != null;
    }

    /// <summary>
    /// Moves to the food truck after loading its chunk. The camera stays if the truck is already in view.
    /// </summary>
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

    /// <summary>Loads chunks and keeps them until the move has ended.</summary>
    /// <param name="move">Must call its callback.</param>
    /// <param name="onHalfway">Called from here only when there is no move.</param>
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

    /// <summary>Cancels a load. Otherwise an abandoned load would block the town forever.</summary>
    private void Cancel(MapStreamingManager town, int id)
    {
        town.CancelForceLoadChunks(id);
        if (m_CameraStreamingLoadLockId == id)
            m_CameraStreamingLoadLockId = -1;
    }
}
