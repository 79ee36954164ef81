/*
 * Destroys the active tutorial's arrows and finishes at once.
 */
namespace Marrowick.Game;

public sealed class DestroyActiveArrowTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<DestroyActiveArrowTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, DestroyActiveArrowTutorialStepComponent step)
    {
        if (TutorialManager.Instance.ActiveTutorial is { } tutorial)
        {
            tutorial.DestroyActiveArrows();
        }
        else
        {
            // A missing tutorial is only logged. The step still finishes below, so the steps after
            // it are not held up.
            DebugUtils.LogError(
                "DestroyActiveArrowTutorialStepSystem::DoTutorialStep() - Failed because there was no valid reference to an "
                + "active tutorial!");
        }
        Finish(entity, step);
    }
}
