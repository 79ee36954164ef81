/*
 * Marks a step about pausing the level timer, by type alone.
 */
namespace Marrowick.Game;

public sealed class PauseLevelTimerTutorialStepComponent : TutorialStepComponent;
