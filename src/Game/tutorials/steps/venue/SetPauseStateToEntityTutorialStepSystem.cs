/*
 * Adds the names in "entities" to the paused entities of TutorialManager or removes them, with one
 * direction for the whole list.
 */
namespace Marrowick.Game;

/// <summary>Pauses or resumes the countdowns of named entities.</summary>
public sealed class SetPauseStateToEntityTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<SetPauseStateToEntityTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, SetPauseStateToEntityTutorialStepComponent step)
    {
        var tutorials = TutorialManager.Instance;
        // Pausing is the default, so a step that resumes has to set "isPaused" to false.
        var isPaused = StepParams.Flag(step.stepParams, "isPaused") ?? true;
        foreach (var name in StepParams.Text(step.stepParams, "entities")?.Split(',') ?? [])
        {
            if (isPaused)
                tutorials.AddPausedGameEntity(name);
            else
                tutorials.RemovePausedGameEntity(name);
        }
        Finish(entity, step);
    }
}
