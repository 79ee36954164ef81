/*
 * Compares actionType and the comma-separated actionParams with actions that have already
 * happened. A match finishes the step at once; otherwise the step is handed to TutorialManager as
 * the current action and stays open after Do returns.
 */
namespace Marrowick.Game;

/// <summary>Waits for an action of the player or the game, which may have happened already.</summary>
public sealed class ActionTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<ActionTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, ActionTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "actionType") is not { } name)
            return;
        var tutorials = TutorialManager.Instance;
        var type = TutorialActionTypeUtils.Parse(name);
        var expected = StepParams.Text(step.stepParams, "actionParams")?.Split(',');
        if (tutorials.IsRetroactiveTutorialActionAvailable(type, expected))
        {
            // Must come before Finish, which starts the next step: that one could otherwise be
            // satisfied by the same past action.
            tutorials.ClearRetroactiveActions();
            Finish(entity, step);
            return;
        }
        tutorials.SetCurrentTutorialAction(
            step, type, StepParams.Flag(step.stepParams, "partialParamMatchAllowed") == true, expected);
    }
}
