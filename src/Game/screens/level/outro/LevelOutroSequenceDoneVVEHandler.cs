/*
 * Decides where the player lands on the map after a venue event level, while the base class still
 * runs the outro, the store and the change to the map. Once the map is loaded, the base calls
 * NavigateToRetryLevel for a chosen replay, or InitNextPossibleLevel once due story scenes are
 * over. Both pan the camera to the event area and continue in its callback, where the way into the
 * level selection is set before the home modal opens.
 */
namespace Marrowick.Game;

/// <summary>After a level of a venue event: returns to the event's main screen.</summary>
public sealed class LevelOutroSequenceDoneVVEHandler : LevelOutroSequenceDoneVenueHandler
{
    protected override void InitNextPossibleLevel()
    {
        if (LTEventUtils.GetLastLevelEventInstance() is not { } instance)
            return;
        ProceedToVVE(instance);
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
    }

    /// <summary>
    /// Leaves the queue running and the source unused, whereas the base pauses it until its level
    /// selection closes.
    /// </summary>
    protected override bool OpenEventLevelSelectIfReward(LTEventInstance instance, MapQueuePauseSource source)
    {
        if (LTEventUtils.IsEventEnded(instance, Now))
            return false;
        OpenHome(instance);
        return true;
    }

    protected override void NavigateToRetryLevel(LevelSelection selection)
    {
        if (LTEventUtils.GetLastLevelEventInstance() is not { } instance || !instance.IsActive(Now))
        {
            MapEnteredEvent.Post();
            return;
        }
        // The base has deselected the venue on arrival, so the replayed path is selected again
        // before the pan.
        Selection.SelectLevelPath(selection.path);
        MapCameraManager.Instance.CameraPanZoomToAndOpenVVEEventArea(
            instance.eventId,
            result =>
            {
                if (result != LTHomeModalOpenResult.Opened)
                    return;
                // With 0 goals met before, the flag is true; with 2 it is false.
                GoOnToTable(isDue: LevelOutroController.Instance.PrevWinConditionsMet == 0);
                VVEEventHomeModal.Open();
            },
            comingFromMap: false);
    }

    private static void OpenHome(LTEventInstance instance) =>
        VVEEventHomeModal.Open(
            instance, panCamera: false, onComplete: null, fromMapButtonClick: false, autoSelectSuggested: true);

    private static void ProceedToVVE(LTEventInstance instance)
    {
        var last = Selection.LastLevelPlayed;
        // Logged ahead of the cutscene check, so a waiting scene does not lose the milestone.
        if (last.path.IsDefined && instance is LTEventInstanceVVE venueEvent && venueEvent.IsMilestoneLevel(last.path))
            SwrveManager.Instance.LogEvent($"Milestone_Completed_{last}");
        if (MapContentQueue.HasUpcomingContentOfType(ContentType.QuestCutscene))
            return;
        MapCameraManager.Instance.CameraPanZoomToAndOpenVVEEventArea(
            instance.eventId, result => OnHomeAnswered(instance, result), comingFromMap: false);
    }

    /// <summary>Opens the first table that is not won, so that the player need not look for it.</summary>
    private static void GoOnToTable(bool isDue) =>
        VVELevelSelectModal.SetWayIn(comingFromMapButtonClick: false, autoSelectSuggestedLevel: isDue);

    /// <summary>Shows the leaderboard first when it has news.</summary>
    private static void OnHomeAnswered(LTEventInstance instance, LTHomeModalOpenResult result)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.LevelOutroOpenVVEEventLeaderboard;
        // Set before the branch, since both ways end in the home modal.
        GoOnToTable(isDue: LevelOutroController.Instance.CurrentWinConditionsMet > 0);
        if (IsLeaderboardDue(result))
        {
            var queue = MapContentQueue.Instance!;
            // Holds queued map content until the leaderboard's callback, because the event at the
            // end is posted without waiting for it.
            queue.Pause(source);
            VVELeaderboardModal.OpenAfterShift(instance, () =>
            {
                queue.Unpause(source);
                VVEEventHomeModal.Open();
            });
        }
        else
        {
            VVEEventHomeModal.Open();
        }
        MapEnteredEvent.Post();
    }
}
