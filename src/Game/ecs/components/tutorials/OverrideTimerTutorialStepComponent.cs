/*
 * Marks a timer-override step; no time field is added to the base.
 */
namespace Marrowick.Game;

public sealed class OverrideTimerTutorialStepComponent : TutorialStepComponent;
