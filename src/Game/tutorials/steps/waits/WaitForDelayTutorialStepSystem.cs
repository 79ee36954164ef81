namespace Marrowick.Game;

/// <summary>Waits for a delay in real time.</summary>
public sealed class WaitForDelayTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForDelayTutorialStepComponent>(contexts)
{
    public const string DelayStepConfigKey = "delay";

    protected override void Do(TutorialEntity entity, WaitForDelayTutorialStepComponent step) => DelayedCallbackExecutor.Instance.Add(
        () => Finish(entity, step), StepParams.Number(step.stepParams, DelayStepConfigKey, 0));
}
