namespace Marrowick.Game;

/// <summary>Until the tutorial ends.</summary>
public sealed class PauseLevelTimerTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<PauseLevelTimerTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, PauseLevelTimerTutorialStepComponent step)
    {
        TutorialManager.Instance.SetPauseStateToCurrentVenueLevelTimer(true);
        Finish(entity, step);
    }
}
