/*
 * Marks a pause-state step for an entity, with inherited parameters.
 */
namespace Marrowick.Game;

public sealed class SetPauseStateToEntityTutorialStepComponent : TutorialStepComponent;
