/*
 * Marks a game-event wait, a separate type from the game-event step.
 */
namespace Marrowick.Game;

public sealed class WaitForGameEventTutorialStepComponent : TutorialStepComponent;
