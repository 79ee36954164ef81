/*
 * Sets the pause flags of the input and game contexts, each from its own parameter.
 */
namespace Marrowick.Game;

/// <summary>Pauses the whole level, optionally including everything that waits for time to pass.</summary>
public sealed class SetPauseStateTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<SetPauseStateTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, SetPauseStateTutorialStepComponent step)
    {
        // A flag without a value leaves its context as it is. A step with only "gameContextPause"
        // set to false resumes the game and does not touch input.
        if (StepParams.Flag(step.stepParams, "inputContextPause") is { } isInputPaused)
            Contexts.sharedInstance.input.isPaused = isInputPaused;
        if (StepParams.Flag(step.stepParams, "gameContextPause") is { } isGamePaused)
            Contexts.sharedInstance.game.isPaused = isGamePaused;
        Finish(entity, step);
    }
}
