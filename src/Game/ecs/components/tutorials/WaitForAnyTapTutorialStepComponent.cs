/*
 * Marks a wait for any tap, without adding state to track.
 */
namespace Marrowick.Game;

public sealed class WaitForAnyTapTutorialStepComponent : TutorialStepComponent;
