namespace Marrowick.Game;

/// <summary>The shift is over, whatever its clock says.</summary>
public sealed class FinishCurrentVenueLevelTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<FinishCurrentVenueLevelTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, FinishCurrentVenueLevelTutorialStepComponent step)
    {
        LevelOutroController.Instance.ReportLevel();
        Finish(entity, step);
    }
}
