/*
 * Registers the entity with TutorialManager under the event name in "name". Do does not finish the
 * step, which stays open.
 */
namespace Marrowick.Game;

public sealed class WaitForGameEventTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForGameEventTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, WaitForGameEventTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "name") is { } name)
            TutorialManager.Instance.StartWaitingForTutorialStepGameEvent(entity, name);
    }
}
