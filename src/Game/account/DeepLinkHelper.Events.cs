/*
 * Takes the player to an active event, either to its home screen or on to its level selection.
 * Going home works in passes: a call of NavigateToLTEventHomeAndRemovePopups loads the map or
 * removes the top scene, then starts over through GoOn until the home can be opened. The level
 * selection first goes home and then continues in OpenLevels. The map queue is paused while a
 * scene is removed and while levels are opened, and the Unpause must name the same source as its
 * Pause.
 */
namespace Marrowick.Game;

/// <remarks>Opens limited-time events while they run.</remarks>
public static partial class DeepLinkHelper
{
    /// <summary>
    /// Does not tell whose home it is. The scene count check before its use has already sent the
    /// home of another event to RemovePopup.
    /// </summary>
    private static bool IsEventHomeOpen => NIPEventHomeModal.s_CurrentInstance != null
        || VVEEventHomeModal.s_CurrentInstance != null;

    /// <param name="panCamera">Moves the camera to the event's place in town.</param>
    /// <param name="comingFromMap">Whether the player tapped that place.</param>
    public static void NavigateToLTEventHomeAndRemovePopups(
        LTEventInstance? eventInstance,
        Action<bool>? onNavigationCompleted = null,
        bool panCamera = false,
        bool comingFromMap = false)
    {
        // HasHome comes last because it logs an error; a missing or expired event is refused
        // without one. It also guarantees that ltEvent is not null further down.
        if (eventInstance is null || !IsActive(eventInstance) || !HasHome(eventInstance))
        {
            Refuse(onNavigationCompleted);
            return;
        }
        if (!IsSceneLoadedAtIndex(ScenePaths.kMap, 0))
        {
            TryToChangeScene(ScenePaths.kMap, GoOn, () => Refuse(onNavigationCompleted));
            return;
        }
        // Example: map, home of another event and a popup make 3 scenes. The first pass removes
        // the popup, the second the other home, and the third, with 1 scene left, opens the right
        // one.
        var count = Scenes.GetNumLoadedScenes();
        if (count > 2 || count == 2 && !IsShowingHomeOf(eventInstance))
            RemovePopup(GoOn, () => Refuse(onNavigationCompleted));
        else if (IsEventHomeOpen)
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, true);
        else if (eventInstance.ltEvent!.type == LTEventType.vve)
            VVEEventHomeModal.Open(eventInstance, panCamera, Tell, comingFromMap, autoSelectSuggested: false);
        else
            NIPEventHomeModal.Open(eventInstance, panCamera, Tell);

        // Repeats all checks, since the event may have ended while a scene was loading or closing.
        void GoOn() => NavigateToLTEventHomeAndRemovePopups(
            eventInstance, onNavigationCompleted, panCamera, comingFromMap);

        void Tell(LTHomeModalOpenResult result) =>
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, result == LTHomeModalOpenResult.Opened);
    }

    public static void NavigateToEventLevelSelectAndRemovePopups(
        LTEventInstance? eventInstance, Action<bool>? onNavigationCompleted = null) =>
        NavigateToEventLevelSelectAndRemovePopups(eventInstance, LevelPath.Undefined, onNavigationCompleted);

    /// <param name="specificLevel">Undefined for the next level.</param>
    public static void NavigateToEventLevelSelectAndRemovePopups(
        LTEventInstance? eventInstance, LevelPath specificLevel, Action<bool>? onNavigationCompleted = null)
    {
        // Cooking events must branch off here, because HasHome accepts only nip and vve.
        if (eventInstance is null || !IsActive(eventInstance))
            Refuse(onNavigationCompleted);
        else if (eventInstance.ltEvent?.type == LTEventType.cooking)
            CookingUtils.LoadLevelIntro(eventInstance, onNavigationCompleted);
        else
            NavigateToLTEventHomeAndRemovePopups(
                eventInstance, isHome => OpenLevels(eventInstance, specificLevel, isHome, onNavigationCompleted),
                panCamera: true);
    }

    private static void OpenLevels(
        LTEventInstance instance, LevelPath level, bool isHome, Action<bool>? onNavigationCompleted)
    {
        var queue = MapContentQueue.Instance;
        var finish = InvokeUtils.Once<bool>(Finish);
        // Paused even if the home was not reached, because every path ends in Finish, which
        // unpauses.
        if (queue != null)
            queue.Pause(MapQueuePauseSource.DeepLinkHelperGotoNIPEventLevelSelect);
        if (!isHome)
            finish(false);
        else if (level.IsDefined)
            Open(true, level);
        else
            LTEventManager.Instance.GetSuggestedNextLevel(
                instance.instanceId, (isKnown, _, suggested) => Open(isKnown, suggested));

        void Open(bool isKnown, LevelPath chosen)
        {
            // The suggested level may arrive late. The selection opens only if the player is still
            // at this event's home with nothing above it.
            if (isKnown && Scenes.GetNumLoadedScenes() == 2 && IsShowingHomeOf(instance))
                EventLevelSelectModal.OpenForEvent(instance, chosen, finish);
            else
                finish(false);
        }

        void Finish(bool hasArrived)
        {
            // The caller is told first, while the queue is still paused.
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, hasArrived);
            if (queue != null)
                queue.Unpause(MapQueuePauseSource.DeepLinkHelperGotoNIPEventLevelSelect);
        }
    }

    private static void RemovePopup(Action then, Action refuse)
    {
        var queue = MapContentQueue.Instance;
        if (queue != null)
            queue.Pause(MapQueuePauseSource.DeepLinkHelperGotoNIPEventHome);
        TryToPopScene(Scenes.GetTopLoadedSceneIndex(), () => Finish(then), () => Finish(refuse));

        void Finish(Action next)
        {
            // Resumed before going on, as the next pass may pause the queue again for another
            // popup.
            if (queue != null)
                queue.Unpause(MapQueuePauseSource.DeepLinkHelperGotoNIPEventHome);
            next();
        }
    }

    private static bool IsActive(LTEventInstance instance) =>
        instance.IsActive(ServerTimeController.Instance.GetServerDateTime());

    private static bool HasHome(LTEventInstance instance)
    {
        // A missing ltEvent has no type and ends up here too.
        if (instance.ltEvent?.type is not (LTEventType.nip or LTEventType.vve))
            DebugUtils.LogError($"Event with id '{instance.instanceId}' has no home that one could navigate to!");
        else if (!instance.IsUnlockLevelReached())
            DebugUtils.LogError($"Event with id '{instance.instanceId}' is not yet unlocked, so we can't navigate to it! "
                + $"Unlock level: {instance.unlockLevel}");
        else
            return true;
        return false;
    }

    /// <summary>
    /// Looks only at index 1, directly above the map, so it stays true with a popup on top; callers
    /// check the scene count as well. It compares eventId, not instanceId.
    /// </summary>
    private static bool IsShowingHomeOf(LTEventInstance instance) =>
        IsSceneLoadedAtIndex(ScenePaths.kNIPEventHomeModal, 1)
            && NIPEventHomeModal.GetCurrentlyShowingModalNIPEventInstance()?.eventId == instance.eventId
        || IsSceneLoadedAtIndex(ScenePaths.kVVEEventLevelSelectModal, 1)
            && VVEEventHomeModal.GetCurrentlyShowingModalVVEEventInstance()?.eventId == instance.eventId;
}
