/*
 * Finishes its step at once, so only the shared parameters, applied before Do, have an effect.
 */
namespace Marrowick.Game;

public sealed class FinishTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<FinishTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, FinishTutorialStepComponent step) => Finish(entity, step);
}
