/*
 * Jumps to the step named by stepId, which GoTo sets as the next one before it finishes this step.
 */
namespace Marrowick.Game;

public sealed class GoToStepIdTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<GoToStepIdTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, GoToStepIdTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "stepId") is { } stepId)
            GoTo(stepId, entity, step);
    }
}
