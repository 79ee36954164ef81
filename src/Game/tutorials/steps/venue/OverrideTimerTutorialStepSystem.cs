/*
 * Stores one time for all stations listed in "timers" in the overrides of TutorialState. With
 * "a,b" and a time of 5, both a and b get 5.
 */
namespace Marrowick.Game;

/// <summary>Sets the processing time of several stations.</summary>
public sealed class OverrideTimerTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<OverrideTimerTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, OverrideTimerTutorialStepComponent step)
    {
        // The time is checked for presence because Number would otherwise fall back to 0, and that
        // would be stored as an override.
        if (StepParams.Text(step.stepParams, "timers") is { } timers
            && StepParams.Text(step.stepParams, "time") is not null)
        {
            var times = TutorialState.GetStateVariableValue<Dictionary<string, float>>(TutorialState.StationTimerOverrides);
            foreach (var timer in timers.Split(','))
                times[timer] = StepParams.Number(step.stepParams, "time", 0);
            TutorialState.SetStateVariableValue(TutorialState.StationTimerOverrides, times);
        }
        Finish(entity, step);
    }
}
