/*
 * Calls the step's onPreventStepFinished in place of Finish, so it neither invokes onFinished nor
 * destroys the entity itself.
 */
namespace Marrowick.Game;

public sealed class AbortTutorialTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<AbortTutorialTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, AbortTutorialTutorialStepComponent step) =>
        InvokeUtils.ProtectedInvoke(step.onPreventStepFinished);
}
