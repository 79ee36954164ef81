namespace Marrowick.Game;

public sealed class DestroyActiveArrowTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<DestroyActiveArrowTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, DestroyActiveArrowTutorialStepComponent step)
    {
        TutorialManager.Instance.ActiveTutorial?.DestroyActiveArrows();
        Finish(entity, step);
    }
}
