/*
 * Passes all of the step's parameters, even null, to TutorialManager as the post-level context and
 * finishes at once.
 */
namespace Marrowick.Game;

public sealed class SetPostLevelContextTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<SetPostLevelContextTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, SetPostLevelContextTutorialStepComponent step)
    {
        TutorialManager.Instance.SetPostLevelContext(step.stepParams);
        Finish(entity, step);
    }
}
