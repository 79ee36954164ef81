/*
 * Has LevelOutroController report the level and finishes the step right after that call, without
 * checking the clock or the remaining guests.
 */
namespace Marrowick.Game;

/// <summary>Ends the shift regardless of its clock.</summary>
public sealed class FinishCurrentVenueLevelTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<FinishCurrentVenueLevelTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, FinishCurrentVenueLevelTutorialStepComponent step)
    {
        LevelOutroController.Instance.ReportLevel();
        Finish(entity, step);
    }
}
