/*
 * Opens event home screens from the town map, tells whether one is open or queued, and picks the
 * cutscene that fits the player's progress. Both map methods first call SelectForMap, which checks
 * the run, selects it or reports the failure, and only then let MapCameraManager move to the
 * event's area and open it. The onComplete callback travels along that path, so its result comes
 * either from SelectForMap or from the camera manager.
 */
namespace Marrowick.Game;

/// <remarks>Opens the screens of events.</remarks>
public static partial class LTEventUtils
{
    /// <summary>Finds the open home screen even when a window covers it.</summary>
    public static LTEventInstance? GetEventOfOpenHomeScreen() =>
        NIPEventHomeModal.GetCurrentlyShowingModalNIPEventInstance()
        ?? VVEEventHomeModal.GetCurrentlyShowingModalVVEEventInstance();

    /// <summary>Returns whether a cutscene in town would close an event's home screen, or keep it from opening.</summary>
    public static bool IsHomeScreenOpenOrDue() =>
        GetEventOfOpenHomeScreen() is not null
        || MapContentQueue.HasActiveOrUpcomingContentOfType(ContentType.MapOpenNIPEventArea)
        || MapContentQueue.HasActiveOrUpcomingContentOfType(ContentType.MapOpenVVEEventArea);

    /// <summary>
    /// Returns the cutscene for the player's progress in the event's story, or null once it has been seen in this run.
    /// </summary>
    public static LTEventCutscene? DetermineCutsceneToShowForEventInstance(LTEventInstance? instance, bool isIntro)
    {
        if (!LTEventInstance.IsValid(instance))
            return null;
        // Views are recorded separately for intro and outro. A run that is not of type nip is
        // treated as a venue event here.
        var viewed = (IsEventInstanceOfType(LTEventType.nip, instance!), isIntro) switch
        {
            (true, true) => ViewedItemType_IntId.NIPEventInstance_ReintroCutscene,
            (true, false) => ViewedItemType_IntId.NIPEventInstance_OutroCutscene,
            (false, true) => ViewedItemType_IntId.VVEEventInstance_ReintroCutscene,
            (false, false) => ViewedItemType_IntId.VVEEventInstance_OutroCutscene,
        };
        // The view is looked up by instanceId, so a later run of the same event shows its
        // cutscenes again. Among those whose requirements are met, the highest minQuestId wins:
        // with 0, 5 and 9, of which only the first two are met, the one with 5 is shown.
        return ViewedItemManager.Instance.IsViewed(viewed, instance!.instanceId)
            ? null
            : instance.ltEvent!.cutscenes
                .Where(HasAsset)
                .Where(cutscene => isIntro ? cutscene.isIntro : cutscene.isOutro)
                .Where(static cutscene => cutscene.AreTriggerRequirementsSatisified())
                .MaxBy(static cutscene => cutscene.minQuestId);

        // Runs before the intro and outro filter, so a cutscene without an asset is logged even
        // when the other kind was asked for. Dropping it here lets the choice fall back to one
        // that can be played.
        static bool HasAsset(LTEventCutscene cutscene)
        {
            if (cutscene.GetCutscene("default") is not null)
                return true;
            DebugUtils.LogError(
                $"LTEventCutscene with id '{cutscene.id}' defines no 'cutscene,default' asset!", maxRepetitions: 1);
            return false;
        }
    }

    /// <returns>False when the run has no place in town.</returns>
    public static bool SelectAndQueueNIPEventOpenOnMap(
        LTEventInstance? instance, Action<LTHomeModalOpenResult>? onComplete = null)
    {
        // SelectForMap has already passed Failed to onComplete, so calling it here again would
        // report the failure twice.
        if (!SelectForMap(instance, LTEventType.nip, "NIP", onComplete))
            return false;
        MapCameraManager.Instance.CameraPanZoomToAndOpenNIPEventArea(instance!.eventId, onComplete);
        return true;
    }

    /// <inheritdoc cref="SelectAndQueueNIPEventOpenOnMap"/>
    /// <param name="comingFromMap">Whether the player tapped the event's place on the map.</param>
    public static bool SelectAndQueueVVEEventOpenOnMap(
        LTEventInstance? instance, Action<LTHomeModalOpenResult>? onComplete, bool comingFromMap)
    {
        if (!SelectForMap(instance, LTEventType.vve, "VVE", onComplete))
            return false;
        MapCameraManager.Instance.CameraPanZoomToAndOpenVVEEventArea(instance!.eventId, onComplete, comingFromMap);
        return true;
    }

    /// <summary>
    /// Despite the name, the feature must be available, and SelectForMap still checks the run. The
    /// result is dropped, so a refused run shows only in the log.
    /// </summary>
    public static void OpenVVENoCheck(LTEventInstance? instance)
    {
        if (LTEventManager.IsVVEFeatureAvailable())
            SelectAndQueueVVEEventOpenOnMap(instance, null, comingFromMap: true);
    }

    public static void ShowUnlockVenue(int venueId)
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive");
        SceneUtils.PushAndFill<UnlockVenueModal>(ScenePaths.kUnlockVenueModal, modal => modal.Populate(venueId));
    }

    /// <summary>True once the tutorial is no longer waiting.</summary>
    public static bool IsVVEIntroTutorialCompleted() =>
        TutorialManager.Instance.GetTutorialTrigger(TutorialUtils.TutorialName_OdalieVaultEvent) == TutorialTrigger.Empty;

    /// <summary>
    /// Also true while the tutorial is running, unlike IsVVEIntroTutorialCompleted, which waits for
    /// its trigger to be empty.
    /// </summary>
    public static bool IsVVEIntroTutorialActiveOrCompleted() =>
        IsVVEIntroTutorialCompleted() || TutorialUtils.IsOdalieVaultEventTutorialActive();

    private static bool SelectForMap(
        LTEventInstance? instance, LTEventType type, string name, Action<LTHomeModalOpenResult>? onComplete)
    {
        // IsValid must come first, because the type test reads the run's ltEvent and would fail on
        // null.
        if (LTEventInstance.IsValid(instance) && IsEventInstanceOfType(type, instance!))
        {
            // Selected before the camera moves, so queries about the current event already refer
            // to this run when its screen opens.
            Selection.SelectLTEventInstance(instance);
            return true;
        }
        DebugUtils.LogError($"Invalid event given or event is not a {name} event!", maxRepetitions: 1);
        InvokeUtils.ProtectedInvoke(onComplete, LTHomeModalOpenResult.Failed);
        return false;
    }
}
