/*
 * Marks a pause-state step, a separate type from the entity variant.
 */
namespace Marrowick.Game;

public sealed class SetPauseStateTutorialStepComponent : TutorialStepComponent;
