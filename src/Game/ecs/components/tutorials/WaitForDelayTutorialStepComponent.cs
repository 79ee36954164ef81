/*
 * Marks a delay step, with no elapsed-time field of its own.
 */
namespace Marrowick.Game;

public sealed class WaitForDelayTutorialStepComponent : TutorialStepComponent;
