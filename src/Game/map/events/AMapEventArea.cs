/*
 * Works out from the schedule and the player's level which state an event in town is in, and leads
 * the player into it. ZoomToAndOpen first moves the camera and checks only afterwards whether the
 * event can be opened; subclasses supply the last step, OpenHome, with the screen of their kind of
 * event. The outcome reaches the caller through onComplete and not as a return value.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Area of a limited-time event in town.</summary>
public abstract class AMapEventArea : Component
{
    /// <summary>
    /// A negative id stands for no event; AEventBuildingButton.FindEvent rejects it.
    /// </summary>
    public int eventId;

    /// <summary>Camera limits while the event's screens are open; null for those of the town.</summary>
    [Authored] internal MapPanZoomLimits? uiPanZoomLimits;

    [Authored] internal Vector2 uiZoomCenter;
    [Authored] internal float uiZoomOrthoSize = 8;

    public enum State
    {
        Locked,
        Active,

        /// <summary>The event is over.</summary>
        Inactive,
        ComingSoon,
    }

    /// <summary>Without a scheduled event, the state depends only on the player's level.</summary>
    public State CurrentState
    {
        get
        {
            // With no instance there are no dates to compare, so a player whose level suffices
            // gets Inactive and the others get Locked.
            if (LTEventManager.Instance.GetInstanceForEventWithId(eventId) is not { } instance)
            {
                var level = LTEventUtils.GetMinExpectedUnlockLevelForEventId(eventId);
                return LevelSelectionController.IsFiniteLevelUnlocked(level) ? State.Inactive : State.Locked;
            }
            // The level comes before the dates, so an event that is running or upcoming still
            // counts as Locked for a player below its level.
            if (!instance.IsUnlockLevelReached())
                return State.Locked;
            if (instance.IsActive(Now))
                return State.Active;
            return instance.IsUpcoming(Now) ? State.ComingSoon : State.Inactive;
        }
    }

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    private string Name => GetType().Name;

    public void ZoomTo(Action? onHalfway, Action<bool>? onComplete) => MapCameraManager.Instance.CameraPanZoomTo(
        new Vector3(uiZoomCenter, 0), uiZoomOrthoSize, onHalfway: onHalfway, onComplete: onComplete);

    /// <summary>Opens the event if it is running.</summary>
    public void ZoomToAndOpen()
    {
        // Does nothing, not even move the camera, unless the event is running. The other overload
        // moves the camera in any case.
        if (LTEventUtils.GetEvent(eventId)?.GetCurrentInstance()?.IsActive(Now) == true)
            ZoomToAndOpen(null, null);
    }

    /// <summary>Opens the event, or tells the player which level is required.</summary>
    public void ZoomToAndOpen(Action? onHalfway, Action<LTHomeModalOpenResult>? onComplete) =>
        ZoomTo(onHalfway, hasMoved =>
        {
            // These checks run after the camera movement because the scene on top, the lock or the
            // time may have changed meanwhile. Their order matters: the lock is tested before the
            // instance, so that a locked event gets an explanation instead of a plain Failed.
            if (!hasMoved)
                Refuse($"ZoomTo failed in ZoomToAndOpen for event id: {eventId}", onComplete);
            else if (!MapSceneManager.IsTownOnTop)
                InvokeUtils.ProtectedInvoke(onComplete, LTHomeModalOpenResult.Failed);
            else if (LTEventUtils.GetEvent(eventId) is not { } ltEvent)
                Refuse($"{Name}: can't open event UI for nonexistant event with id '{eventId}'!", onComplete);
            else if (!ltEvent.IsUnlocked())
                ExplainLock(ltEvent, onComplete);
            else if (ltEvent.GetCurrentInstance() is { } instance
                && instance.IsValid() && instance.IsUnlockLevelReached() && instance.IsActive(Now))
                OpenHome(instance, onComplete);
            else
                InvokeUtils.ProtectedInvoke(onComplete, LTHomeModalOpenResult.Failed);
        });

    /// <summary>
    /// Each push needs a matching PopPanZoomLimits. Areas without limits of their own skip both.
    /// </summary>
    public void PushPanZoomLimits()
    {
        var input = MapSceneManager.Instance.mapInput;
        if (uiPanZoomLimits != null && input != null)
            input.PushPanZoomLimit(uiPanZoomLimits, adjustCamera: true);
    }

    public void PopPanZoomLimits()
    {
        // Uses InstanceOrNull, unlike the push, because the screens may close after the town's
        // manager is gone.
        var input = MapSceneManager.InstanceOrNull?.mapInput;
        if (uiPanZoomLimits != null && input != null)
            input.PopPanZoomLimit(uiPanZoomLimits, adjustCamera: true);
    }

    private protected abstract void OpenHome(LTEventInstance instance, Action<LTHomeModalOpenResult>? onComplete);

    private static void Refuse(string reason, Action<LTHomeModalOpenResult>? onComplete)
    {
        DebugUtils.LogError(reason);
        InvokeUtils.ProtectedInvoke(onComplete, LTHomeModalOpenResult.Failed);
    }

    private static void ExplainLock(LTEvent ltEvent, Action<LTHomeModalOpenResult>? onComplete)
    {
        var strings = StringManager.Instance;
        // Failed is reported from the popup's callback and not at once, so a caller waiting for
        // onComplete waits for the player.
        GenericMessageQueue.DisplayGenericMessagePopup(
            strings.GetString(ltEvent.locIdTitle),
            strings.GetString("ltevent:eventnotunlocked"),
            "Ok",
            () => InvokeUtils.ProtectedInvoke(onComplete, LTHomeModalOpenResult.Failed));
    }
}
