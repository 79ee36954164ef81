/*
 * Registers each name in the comma-separated "entities" with TutorialManager, all with the same
 * remaining time. Without names the step just finishes.
 */
namespace Marrowick.Game;

/// <summary>Pauses the countdowns of named entities at a given remaining time.</summary>
public sealed class PauseEntityAtTimeRemainingTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<PauseEntityAtTimeRemainingTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, PauseEntityAtTimeRemainingTutorialStepComponent step)
    {
        // An absent parameter is passed on as -1 for each name.
        var seconds = StepParams.Number(step.stepParams, "pauseAtTimeRemaining", -1);
        foreach (var name in StepParams.Text(step.stepParams, "entities")?.Split(',') ?? [])
            TutorialManager.Instance.AddPauseAtTimeRemainingEntity(name, seconds);
        Finish(entity, step);
    }
}
