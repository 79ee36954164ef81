/*
 * Allows all taps again through TutorialManager and finishes at once.
 */
namespace Marrowick.Game;

public sealed class RemoveBlockAllTapsTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<RemoveBlockAllTapsTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, RemoveBlockAllTapsTutorialStepComponent step)
    {
        TutorialManager.Instance.AllowAllTaps();
        Finish(entity, step);
    }
}
