/*
 * Marks a deep-link step; its parameters sit in the base dictionaries.
 */
namespace Marrowick.Game;

public sealed class GameEventTutorialStepComponent : TutorialStepComponent;
