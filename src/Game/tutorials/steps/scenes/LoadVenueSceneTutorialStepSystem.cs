/*
 * Changes to the selected venue's scene and finishes once that is done, with
 * PostponeActiveTutorial as the other outcome.
 */
namespace Marrowick.Game;

public sealed class LoadVenueSceneTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<LoadVenueSceneTutorialStepComponent>(contexts)
{
    /// <summary>
    /// Without a selected venue, the id passed is 0.
    /// </summary>
    protected override void Do(TutorialEntity entity, LoadVenueSceneTutorialStepComponent step) =>
        LevelIntro.ChangeToSelectedVenue(
            LevelSelectionController.Instance.SelectedVenue?.id ?? 0, () => Finish(entity, step),
            TutorialManager.Instance.PostponeActiveTutorial);
}
