/*
 * Has TutorialManager refresh its registered objects, then finishes in the same call.
 */
namespace Marrowick.Game;

public sealed class RefreshRegisteredObjectsTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<RefreshRegisteredObjectsTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, RefreshRegisteredObjectsTutorialStepComponent step)
    {
        TutorialManager.Instance.RefreshRegisteredObjects();
        Finish(entity, step);
    }
}
