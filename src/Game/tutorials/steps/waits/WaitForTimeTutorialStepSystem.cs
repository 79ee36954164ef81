namespace Marrowick.Game;

/// <summary>Time of the game: a pause does not count. <see cref="TutorialStepUpdateSystem"/> goes on with it.</summary>
public sealed class WaitForTimeTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForTimeTutorialStepComponent>(contexts)
{
    public const string WaitTimeStepConfigKey = "waitTime";

    protected override void Do(TutorialEntity entity, WaitForTimeTutorialStepComponent step) =>
        step.totalWaitTime = StepParams.Number(step.stepParams, WaitTimeStepConfigKey, 0);
}
