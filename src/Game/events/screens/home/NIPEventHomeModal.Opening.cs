/*
 * Opens the home screen of an event and reports through a callback how that went. Open pauses the
 * queue of town popups around OpenUnqueued, which checks and selects the event and then shows the
 * introduction, refuses, or goes on to Push. Push moves the camera and loads the scene side by
 * side, and fills the screen once it is there. The open screen is found through Seat, which it
 * takes when created and leaves when destroyed.
 */
namespace Marrowick.Game;

/// <remarks>Opens the home screen, or the event's introduction first.</remarks>
public sealed partial class NIPEventHomeModal
{
    /// <summary>Null while no home screen is open.</summary>
    public static NIPEventHomeModal? s_CurrentInstance => GameState.Of<Seat>().Home;

    /// <summary>
    /// Needs both a taken seat and a loaded scene. The result is also null for a screen that
    /// Populate has not reached yet.
    /// </summary>
    public static LTEventInstance? GetCurrentlyShowingModalNIPEventInstance() =>
        s_CurrentInstance is var home && home != null && Scenes.IsSceneLoaded(ScenePaths.kNIPEventHomeModal)
            ? home.EventInstance
            : null;

    /// <summary>Pauses other town popups until the callback has run.</summary>
    /// <param name="panCamera">Moves the camera to the place of the event.</param>
    public static void Open(LTEventInstance? eventInstance, bool panCamera, Action<LTHomeModalOpenResult>? onComplete = null)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.NIPHomeModalOpen;
        // Kept in a local, so that the callback unpauses the very queue that was paused here.
        var queue = MapContentQueue.InstanceExists ? MapContentQueue.Instance : null;
        if (queue != null)
            queue.Pause(source);
        OpenUnqueued(
            eventInstance,
            result =>
            {
                // Lifted before the caller hears the result. Every path in OpenUnqueued has to
                // call back: otherwise the pause would stay, and Frame hides the home screen while
                // the queue is paused.
                if (queue != null)
                    queue.Unpause(source);
                InvokeUtils.ProtectedInvoke(onComplete, result);
            },
            panCamera);
    }

    public static void OpenUnqueued(
        LTEventInstance? eventInstance, Action<LTHomeModalOpenResult> onComplete, bool panCamera)
    {
        if (!CanSelect(eventInstance))
        {
            onComplete(LTHomeModalOpenResult.Failed);
            return;
        }
        var instance = eventInstance!;
        // Comes before the cutscene and unlock checks, so the introduction is shown even when the
        // unlock level has not been reached.
        if (ShouldShowNIPIntroOutroModalPriorToHomeModal(instance))
        {
            // The introduction is shown right now, so one still waiting in the queue would come up
            // a second time.
            MapContentQueue.RemoveUpcomingContent(static queued => queued.content?.Type == ContentType.NIPIntroModal);
            NIPIntroOutroModal.Show(
                AEventIntroOutroModal.Mode.Intro, instance,
                () => onComplete(LTHomeModalOpenResult.RedirectedToIntroModal));
        }
        else if (MapSceneManager.InstanceOrNull?.IsCutsceneInProgress == true)
        {
            Refuse("Can't open the event home modal if a cutscene is in progress!");
            onComplete(LTHomeModalOpenResult.Failed);
        }
        else if (!instance.IsUnlockLevelReached())
        {
            Refuse("Can't open the event home modal because the event is not unlocked!");
            onComplete(LTHomeModalOpenResult.Failed);
        }
        else
        {
            Push(instance, onComplete, panCamera);
        }
    }

    /// <summary>Returns true for the first visit in a run, or when a cutscene is due.</summary>
    public static bool ShouldShowNIPIntroOutroModalPriorToHomeModal(LTEventInstance eventInstance) =>
        !ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.NIPEventInstance_Intro, eventInstance.instanceId)
        || LTEventUtils.DetermineCutsceneToShowForEventInstance(eventInstance, isIntro: true) is not null;

    public static void TryEnterPlayerName() => NameEntryModal.OpenIfNameIsMissing();

    /// <summary>Selects the event and one of its levels.</summary>
    private static bool CanSelect(LTEventInstance? instance)
    {
        if (!LTEventInstance.IsValid(instance))
            return Refuse("Attempt to open 'NIPEventHomeModal' without a valid event instance!");
        if (s_CurrentInstance != null)
            return Refuse("Attempt to open 'NIPEventHomeModal' when it is already open!");
        // Done only after both checks above, so that an invalid event or a second opening leaves
        // the current selection alone.
        Selection.SelectLTEventInstance(instance);
        return LTEventUtils.EnsureValidEventLevelSelected(instance)
            || Refuse("Failed to select a valid event level when opening 'NIPEventHomeModal'!");
    }

    /// <summary>
    /// Returns false so that a check can log its reason and fail in a single expression.
    /// </summary>
    private static bool Refuse(string reason)
    {
        DebugUtils.LogError(reason, maxRepetitions: 1);
        return false;
    }

    private static void Push(LTEventInstance instance, Action<LTHomeModalOpenResult> onComplete, bool panCamera)
    {
        // Without a camera move the camera counts as arrived from the start, and HoldTown waits
        // only for the screen.
        var (hasArrived, isHeld) = (!panCamera, false);
        if (panCamera)
            MapCameraManager.Instance.CameraPanZoomToNIPEventArea(instance.eventId, null, _ =>
            {
                hasArrived = true;
                HoldTown();
            });
        Scenes.PushScene(
            ScenePaths.kNIPEventHomeModal,
            scene =>
            {
                HoldTown();
                var home = s_CurrentInstance;
                if (home == null)
                {
                    Refuse("NIPEventHomeModal: opened the modal but no instance?!");
                    // Either outcome of the pop leads to Fail, so the caller gets its answer and
                    // the queue is unpaused.
                    Scenes.PopScene(scene, allowWhenTransitioning: true, _ => Fail(), Fail);
                    return;
                }
                home.Populate(instance);
                TryEnterPlayerName();
                onComplete(LTHomeModalOpenResult.Opened);
            },
            _ => Fail());

        void Fail() => onComplete(LTHomeModalOpenResult.Failed);

        // Camera and screen may be ready in either order.
        void HoldTown()
        {
            // If the scene loads first, hasArrived is still false and this returns; the camera's
            // callback then sets the limits. If the screen was closed before the camera arrived,
            // the seat is empty and no limits are set. isHeld keeps them from being pushed twice,
            // as Destroyed pops them once.
            if (isHeld || !hasArrived || s_CurrentInstance == null)
                return;
            isHeld = true;
            MapSceneManager.Instance.PushPanZoomLimitsForNIPEvent(instance.eventId, errorIfNotFound: panCamera);
        }
    }

    private sealed class Seat
    {
        public NIPEventHomeModal? Home;
    }
}
