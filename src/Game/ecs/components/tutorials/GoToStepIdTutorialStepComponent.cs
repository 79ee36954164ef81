/*
 * Marks a game-event step and inherits its parameters and completion callback.
 */
namespace Marrowick.Game;

public sealed class GoToStepIdTutorialStepComponent : TutorialStepComponent;
