/*
 * Brings the player to an event area and opens the event's home screen. The public requests go
 * through Enqueue, which decides whether to skip them, run them now or put them in the town's
 * content queue. The unqueued variants do the work through LoadAndOpen: it pauses the queue, loads
 * the area's chunks, checks that the event can still be shown and opens it. The chunks stay locked
 * until the opened screen reports its result.
 */
namespace Marrowick.Game;

/// <remarks>Camera moves to event areas. The events' main screens control the camera themselves.</remarks>
public sealed partial class MapCameraManager
{
    private const string OpenSound = "event:/sfx/map/common_ui/map_object_enter_selection_mode";

    /// <summary>Opens the event when its turn in the town's queue comes. Only one request can be pending.</summary>
    public void CameraPanZoomToAndOpenNIPEventArea(int eventId, Action<LTHomeModalOpenResult>? onComplete) =>
        Enqueue(new MapQContent_OpenNIPEventArea(eventId, onComplete));

    /// <inheritdoc cref="CameraPanZoomToAndOpenNIPEventArea"/>
    /// <param name="comingFromMap">True when the player tapped the event's area.</param>
    public void CameraPanZoomToAndOpenVVEEventArea(
        int eventId, Action<LTHomeModalOpenResult>? onComplete, bool comingFromMap) =>
        Enqueue(new MapQContent_OpenVVEEventArea(eventId, onComplete, comingFromMap));

    public void CameraPanZoomToAndOpenNIPEventArea_Unqueued(int eventId, Action<LTHomeModalOpenResult>? onComplete) =>
        LoadAndOpen(
            eventId,
            static (town, id) => town.GetChunksWithNIPArea(id),
            () => MapSceneManager.GetNIPEventArea(eventId),
            (instance, onOpened) => NIPEventHomeModal.Open(instance, panCamera: true, onOpened),
            onComplete);

    public void CameraPanZoomToAndOpenVVEEventArea_Unqueued(
        int eventId, Action<LTHomeModalOpenResult>? onComplete, bool comingFromMap) =>
        LoadAndOpen(
            eventId,
            static (town, id) => town.GetChunksWithVVEArea(id),
            () => MapSceneManager.GetVVEEventArea(eventId),
            (instance, onOpened) => VVEEventHomeModal.Open(
                instance, panCamera: true, onOpened, comingFromMap, autoSelectSuggested: false),
            onComplete);

    /// <summary>
    /// The order of the checks matters: a request whose type is already active or waiting is
    /// skipped even during a tutorial. Otherwise it runs at once beside a tutorial if it can, or
    /// goes to the front of the queue.
    /// </summary>
    private static void Enqueue(AMapQContentEventArea content)
    {
        if (MapContentQueue.HasActiveOrUpcomingContentOfType(content.Type))
            content.Skip();
        // A lesson that leaves the town free does not hold up what the player chooses meanwhile.
        else if (MapContentQueue.HasActiveContentOfType(ContentType.EnterMapTutorial) && content.CanConsume())
            content.Consume();
        else
            MapContentQueue.TryEnqueue(content, addToFront: true);
    }

    private void LoadAndOpen(
        int eventId,
        Func<MapStreamingManager, int, List<MapChunk>> findChunks,
        Func<AMapEventArea?> findArea,
        Action<LTEventInstance, Action<LTHomeModalOpenResult>> open,
        Action<LTHomeModalOpenResult>? onComplete)
    {
        // The queue stays paused only while the chunks load. The load callback unpauses it before
        // anything else, also when there is no town or the load was cancelled, so no path leaves
        // the queue standing still.
        var queue = MapContentQueue.Instance;
        if (queue != null)
            queue.Pause(MapQueuePauseSource.MapCameraPanZoomToEventArea);
        var town = MapStreamingManager.Instance;
        // ForceLoadChunksAsCameraOperation does not stop earlier moves itself, and it tracks only
        // one load id, so they are ended first.
        KillAllCameraMovementOperations();
        ForceLoadChunksAsCameraOperation(town == null ? [] : findChunks(town, eventId), locks =>
        {
            if (queue != null)
                queue.Unpause(MapQueuePauseSource.MapCameraPanZoomToEventArea);
            var now = ServerTimeController.Instance.GetServerDateTime();
            // The load can take seconds, so everything is checked again at its end: the load was
            // not cancelled, the area exists, the town is on top and the event is active by server
            // time.
            if (locks is null || findArea() == null || !MapSceneManager.IsTownOnTop
                || LTEventManager.Instance.GetActiveInstanceForEventWithId(eventId, now) is not { } instance)
            {
                Finish(LTHomeModalOpenResult.Failed);
                return;
            }
            AudioManager.Instance.PlaySound(OpenSound);
            open(instance, Finish);

            // Runs on failure or when the home screen reports back. After a cancelled load it
            // passes null locks on, so ReleaseAllLoadLocks has to accept null. The locks go before
            // onComplete, so the caller's next step starts without them.
            void Finish(LTHomeModalOpenResult result)
            {
                MapStreamingUtils.ReleaseAllLoadLocks(locks);
                InvokeUtils.ProtectedInvoke(onComplete, result);
            }
        });
    }
}
