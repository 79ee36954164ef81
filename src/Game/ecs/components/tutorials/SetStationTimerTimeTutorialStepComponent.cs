/*
 * Marks a station-timer step, with no typed time field added.
 */
namespace Marrowick.Game;

public sealed class SetStationTimerTimeTutorialStepComponent : TutorialStepComponent;
