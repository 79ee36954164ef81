/*
 * Marks a state-variable step, with no typed field for the value.
 */
namespace Marrowick.Game;

public sealed class SetStateVariableTutorialStepComponent : TutorialStepComponent;
