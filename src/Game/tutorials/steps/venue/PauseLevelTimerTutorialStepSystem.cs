/*
 * Passes the pause on to TutorialManager and finishes immediately, so the tutorial can go on while
 * the clock stands. Nothing here resumes it.
 */
namespace Marrowick.Game;

/// <summary>Pauses the level clock until the tutorial ends.</summary>
public sealed class PauseLevelTimerTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<PauseLevelTimerTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, PauseLevelTimerTutorialStepComponent step)
    {
        TutorialManager.Instance.SetPauseStateToCurrentVenueLevelTimer(true);
        Finish(entity, step);
    }
}
