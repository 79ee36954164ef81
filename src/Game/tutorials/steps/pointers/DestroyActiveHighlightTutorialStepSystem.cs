/*
 * Destroys the active tutorial's highlights and finishes at once.
 */
namespace Marrowick.Game;

public sealed class DestroyActiveHighlightTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<DestroyActiveHighlightTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, DestroyActiveHighlightTutorialStepComponent step)
    {
        if (TutorialManager.Instance.ActiveTutorial is { } tutorial)
        {
            tutorial.DestroyActiveHighlights();
        }
        else
        {
            // Having no active tutorial is logged but does not stop the step, which finishes below
            // in either case.
            DebugUtils.LogError(
                "DestroyActiveHighlightTutorialStepSystem::DoTutorialStep() - Failed because there was no valid reference to an "
                + "active tutorial!");
        }
        Finish(entity, step);
    }
}
