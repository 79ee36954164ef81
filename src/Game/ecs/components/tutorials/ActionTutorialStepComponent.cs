/*
 * Identifies an action step by type alone, adding nothing to the members of TutorialStepComponent.
 */
namespace Marrowick.Game;

public sealed class ActionTutorialStepComponent : TutorialStepComponent;
