/*
 * Marks an entity-pausing step, its parameters kept in the base class.
 */
namespace Marrowick.Game;

public sealed class PauseEntityAtTimeRemainingTutorialStepComponent : TutorialStepComponent;
