/*
 * Answers a tap on the truck with the level intro of its cooking event, or with a dialog if the
 * event can't be played yet. OnMapTap gives feedback first and then goes through MapTapUtils to
 * Open, while LeaveEventAndOpen reaches Open after navigating to the map. Both callbacks can come
 * after the truck is gone, so they check that it still exists.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Food truck of the cooking event. A tap opens its levels, or tells when it opens.</summary>
public sealed class MapCookEventButton : MapTap
{
    private const string AcceptSound = "event:/sfx/map/common_ui/tap_green_play_on_map";
    private const float PunchTime = 0.3f;

    [Authored] internal int m_EventId;
    [Authored] internal SceneObject m_PunchRoot;
    [Authored] internal AssetRequirementSet m_RequiredBundles;
    [Authored] internal Vector2 m_ZoomToCenter;
    [Authored] internal float m_ZoomToOrthoSize = 8;

    /// <summary>
    /// Server time decides whether the event is active, so the clock of the device has no
    /// influence.
    /// </summary>
    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public void ZoomTo(Action<bool>? onComplete) => MapCameraManager.Instance.CameraPanZoomTo(
        new Vector3(m_ZoomToCenter, 0), m_ZoomToOrthoSize, onComplete: onComplete);

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap)
            return false;
        // Tested before the punch, so a truck without its bundles gives no sign of opening.
        if (!AssetRequirementSet.VerifyLoaded(m_RequiredBundles))
        {
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_deselect");
            return false;
        }
        MapTapUtils.Punch(m_PunchRoot, PunchTime);
        MapTapUtils.Announce(AcceptSound, PunchTime, () => MapTapUtils.OpenFromTown(() =>
        {
            if (Live.Exists(this))
                Open();
        }));
        return true;
    }

    /// <summary>Does the same from the screen of another event in town, which closes.</summary>
    public void LeaveEventAndOpen() => DeepLinkHelper.NavigateToMapAndRemovePopups(isOnMap =>
    {
        if (isOnMap && Live.Exists(this))
            Open();
    });

    /// <summary>Allows a retry of the event's tutorial, which may have failed to start.</summary>
    protected override void Enabled()
    {
        // Without a group or a stage the chain yields null, which is not true, so nothing is
        // retried.
        if (LTEventManager.Instance.FindActiveOrUpcomingGroupForEventId(m_EventId)?.GetActiveEventStage(Now)
            ?.IsUnlockLevelReached() == true)
            TutorialManager.Instance.AllowTutorialToRetry(TutorialUtils.TutorialName_CookingEvent);
    }

    private void Open()
    {
        var instance = LTEventManager.Instance.GetActiveOrUpcomingInstanceForEventWithId(m_EventId, Now);
        // Both conditions are needed. An event that has not started, one whose unlock level is not
        // reached and a missing instance all lead to the dialog.
        if (instance?.IsUnlockLevelReached() == true && instance.IsActive(Now))
            CookingUtils.LoadLevelIntro(instance);
        else
            CookEventComingSoonModal.Open(m_EventId);
    }
}
