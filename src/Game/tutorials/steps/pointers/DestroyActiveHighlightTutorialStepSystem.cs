namespace Marrowick.Game;

public sealed class DestroyActiveHighlightTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<DestroyActiveHighlightTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, DestroyActiveHighlightTutorialStepComponent step)
    {
        TutorialManager.Instance.ActiveTutorial?.DestroyActiveHighlights();
        Finish(entity, step);
    }
}
