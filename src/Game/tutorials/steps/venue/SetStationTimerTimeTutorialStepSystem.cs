/*
 * Writes one entry into the station overrides obtained from TutorialState, under the same key that
 * OverrideTimerTutorialStepSystem uses for several stations.
 */
namespace Marrowick.Game;

/// <summary>Sets the processing time of one station.</summary>
public sealed class SetStationTimerTimeTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<SetStationTimerTimeTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, SetStationTimerTimeTutorialStepComponent step)
    {
        // Without the presence check, a missing time would be stored as 0, the fallback of Number.
        if (StepParams.Text(step.stepParams, "stationTimerId") is { } timer
            && StepParams.Text(step.stepParams, "stationTimerTime") is not null)
        {
            TutorialState.GetStateVariableValue<Dictionary<string, float>>(TutorialState.StationTimerOverrides)[timer] =
                StepParams.Number(step.stepParams, "stationTimerTime", 0);
        }
        Finish(entity, step);
    }
}
