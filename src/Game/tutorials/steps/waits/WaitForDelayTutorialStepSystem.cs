namespace Marrowick.Game;

/// <summary>Waits for a delay in real time, or until the player has already tapped what is asked for next.</summary>
public sealed class WaitForDelayTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<WaitForDelayTutorialStepComponent>(contexts)
{
    public const string DelayStepConfigKey = "delay";

    protected override void Do(TutorialEntity entity, WaitForDelayTutorialStepComponent step)
    {
        var (executor, isOver) = (DelayedCallbackExecutor.Instance, false);
        executor.Add(End, StepParams.Number(step.stepParams, DelayStepConfigKey, 0));
        executor.Add(Watch);

        void Watch()
        {
            if (isOver)
                return;
            if (TutorialManager.Instance.HasKeptNextTap())
                End();
            else
                executor.Add(Watch);
        }

        void End()
        {
            if (isOver)
                return;
            isOver = true;
            Finish(entity, step);
        }
    }
}
