/*
 * Selects a venue, chapter and level, then makes two calls in turn, level init and level start.
 * Only when both have succeeded is the level started locally and the step finished. If either
 * fails, the active tutorial is postponed instead.
 */
namespace Marrowick.Game;

/// <summary>Starts a level on the server. Another step loads its scene.</summary>
public sealed class LoadVenueLevelTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<LoadVenueLevelTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, LoadVenueLevelTutorialStepComponent step)
    {
        // All three ids must be whole numbers. Otherwise the selection is left as it was.
        if (!int.TryParse(StepParams.Text(step.stepParams, "venue"), out var venueId)
            || !int.TryParse(StepParams.Text(step.stepParams, "chapter"), out var chapterId)
            || !int.TryParse(StepParams.Text(step.stepParams, "level"), out var levelId))
            return;
        var selection = LevelSelectionController.Instance;
        // Selecting comes first because the level type and event instance passed on below are read
        // from this selection.
        selection.SelectVenueById(venueId);
        selection.SelectChapterById(chapterId);
        selection.SelectLevelById(levelId);
        if (StaticConfigController.Instance.GetVenueById(venueId)?.GetChapterWithId(chapterId) is not { } chapter)
            return;
        // A chapter of this type takes the instance of the current event instead of the selected
        // one.
        var instance = chapter.type == ChapterType.NIPEvent
            ? LTEventManager.Instance.GetInstanceForEventWithId(LTEventUtils.GetCurrentEventId())
            : selection.SelectedLTEventInstance;
        var levels = LevelConfigController.Instance;
        var path = new LevelPath(venueId, chapterId, levelId);
        // The start call is nested in the success callback, so it is sent only after init. The
        // selected boosts are also read at that point.
        levels.CallLevelInit(
            path, selection.SelectedLevelType, instance,
            (_, _) => levels.CallLevelStart(
                path, PlayerDataController.Instance.BoostConsumer.SelectedItems, instance,
                (_, _) =>
                {
                    selection.StartLevel(venueId, chapterId, levelId);
                    Finish(entity, step);
                },
                Postpone),
            Postpone);
    }

    /// <summary>
    /// Has the parameters of a failure callback but needs none of them.
    /// </summary>
    private static void Postpone(HttpRequest request, long responseCode, string responseText) =>
        TutorialManager.Instance.PostponeActiveTutorial();
}
