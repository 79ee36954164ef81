namespace Marrowick.Game;

/// <summary>
/// Waits for game time, which stops during a pause. <see cref="TutorialStepUpdateSystem"/> updates it.
/// </summary>
public sealed class WaitForTimeTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForTimeTutorialStepComponent>(contexts)
{
    public const string WaitTimeStepConfigKey = "waitTime";

    protected override void Do(TutorialEntity entity, WaitForTimeTutorialStepComponent step) =>
        step.totalWaitTime = StepParams.Number(step.stepParams, WaitTimeStepConfigKey, 0);
}
