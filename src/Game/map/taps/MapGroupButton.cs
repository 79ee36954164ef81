/*
 * Handles taps and holds on a place in town, whose group name it reads from the GroupSelector on
 * the same object. OnMapTap directs the events: a tap goes to the reactions, a started hold adds
 * pulses and a looping sound, and a completed hold opens the town hall screen or the selection of
 * a design. BeginHold and EndHold share the list of pulses and the sound, so every end of a hold
 * must pass through EndHold.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Place in town: holding it opens the selection of a design, a tap starts its reactions. Belongs on the
/// <see cref="GroupSelector"/>.
/// </summary>
public sealed class MapGroupButton : MapTap
{
    private const string Sounds = "event:/sfx/map/common_ui/";
    private const float LoopFadeTime = 0.5f;

    /// <summary>Enables reactions before anything is built.</summary>
    [Authored] internal bool allowTapReactionInDefault;
    /// <summary>
    /// Unknown and FrenzyMeter mean that no unlock is needed.
    /// </summary>
    [Authored] internal FeatureUnlockType enabledOnFeature;

    /// <summary>
    /// Holds only pulses that BeginHold has added. A selector that already had one is not listed,
    /// so EndHold leaves it alone.
    /// </summary>
    private readonly List<PulseChildSpritesAndTiles> m_Pulses = [];
    private AudioEventInstance? m_TapHoldSfxLoop;

    public override MapInputFilterContext InputFilterContext
    {
        get
        {
            var selector = GetComponent<GroupSelector>();
            if (selector != null)
                return MapInputFilterUtils.GetContextForMapGroup(selector.GroupName);
            // Without a selector the button falls back to the Default context, so the property
            // still returns a usable value.
            DebugUtils.LogError("MapGroupButton isn't on a GroupSelector? ", context: SceneObject);
            return MapInputFilterContext.Default;
        }
    }

    public override MapInputFilterType InputFilterType => MapInputFilterType.MapGroupTapHold;

    private string GroupName
    {
        get
        {
            var selector = GetComponent<GroupSelector>();
            return selector == null ? "" : selector.GroupName;
        }
    }

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        // This tap skips the checks of the feature and the group, which would refuse it on a place
        // that can't be chosen.
        if (tapEvent == Event.Tap && allowTapReactionInDefault)
            return StartReactions(hitPt);
        // End the hold even if the place has become unavailable in the meantime.
        if (tapEvent is Event.HoldCancel or Event.HoldComplete)
            EndHold();
        // A cancel on a place that is now unavailable returns here, after its pulses have ended
        // but without the cancel sound.
        if (!IsFeatureOpen() || !CanBeChosen())
            return false;
        switch (tapEvent)
        {
            case Event.Tap:
                return StartReactions(hitPt);
            case Event.HoldStart:
                BeginHold();
                break;
            case Event.HoldCancel:
                AudioManager.Instance.PlaySound(Sounds + "map_object_tap_hold_cancel");
                break;
            case Event.HoldComplete:
                Choose();
                break;
        }
        return true;
    }

    public void StopAudioLoop()
    {
        m_TapHoldSfxLoop?.Stop(LoopFadeTime);
        // Clearing the field lets the next hold start a new loop and makes a second call harmless.
        m_TapHoldSfxLoop = null;
    }

    private bool IsFeatureOpen() =>
        enabledOnFeature is FeatureUnlockType.Unknown or FeatureUnlockType.FrenzyMeter
        || FeatureUnlockManager.Instance.GetIsFeatureUnlocked(enabledOnFeature);

    /// <summary>
    /// A name without a group counts as available. A known group must allow the selection and have
    /// no build time left: 5000 ms refuses it, 0 accepts it.
    /// </summary>
    private bool CanBeChosen() =>
        MapManager.GetMapItemGroupFromName(GroupName) is not { } group
        || group.CanSelectionBePlayerTriggered() && MapManager.GetGroupBuildTimeLeftInMS(group.id) <= 0;

    private void BeginHold()
    {
        // One group can have several selectors in town, and all of them pulse, not just the one
        // being held. A null result counts as an empty list.
        foreach (var selector in MapSceneManager.Instance.GetGroupSelectors(GroupName) ?? [])
        {
            if (!selector.ignoreForSelectUIHighlight && selector.GetComponent<PulseChildSpritesAndTiles>() == null)
                m_Pulses.Add(selector.SceneObject.AddComponent<PulseChildSpritesAndTiles>());
        }
        // A loop that is still held is kept, so a repeated start doesn't play a second one over
        // it.
        m_TapHoldSfxLoop ??= AudioManager.Instance.PlaySound(Sounds + "map_object_tap_hold");
    }

    private void EndHold()
    {
        // A pulse may have been destroyed together with its object during the hold.
        foreach (var pulse in m_Pulses.Where(static pulse => pulse != null))
            pulse.EndAndDelete();
        m_Pulses.Clear();
        StopAudioLoop();
    }

    private void Choose()
    {
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.MapGroupSelection, SceneObject.Name);
        var groupId = MapManager.GetMapItemGroupIdFromName(GroupName);
        // The town hall has its own screen, which shows the current item, or the group if there is
        // none. It returns before the queue is paused, so nothing has to be resumed.
        if (MapManager.IsTownHallGroup(groupId))
        {
            var item = MapManager.GetMapItemFromId(groupId, MapManager.GetCurrentStateIdForGroup(groupId));
            SceneUtils.DisplayTownHall(1, -1, (object?)item ?? MapManager.GetMapItemGroupFromId(groupId));
            return;
        }
        const MapQueuePauseSource source = MapQueuePauseSource.MapGroupButtonBeginSelection;
        // Other map content waits while the player chooses. The callback lifts the pause with the
        // same source, whatever the result, and checks again because the queue may be gone by
        // then.
        if (MapContentQueue.InstanceExists)
            MapContentQueue.Instance!.Pause(source);
        MapSceneManager.Instance.BeginMapGroupSelection(
            GroupName, null, 0, false, GroupTransition.TransitionSpeed.None, static _ =>
            {
                if (MapContentQueue.InstanceExists)
                    MapContentQueue.Instance!.Unpause(source);
            });
    }

    private bool StartReactions(Vector2 hitPt)
    {
        // Collects the reactions of this object and of its active children; inactive ones can't
        // react.
        var reactions = SceneObject.GetComponents<TapReaction>();
        foreach (var child in SceneObject.Children.Where(static child => child.IsActiveInTree))
            reactions.AddRange(child.GetComponents<TapReaction>());
        // Returning false reports the tap as unhandled when no reaction could start.
        if (!TapReaction.CouldStartReactions(reactions))
            return false;
        TapReaction.StartReactions(reactions, hitPt);
        return true;
    }
}
