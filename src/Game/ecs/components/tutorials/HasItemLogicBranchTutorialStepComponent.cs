/*
 * Marks a jump to another step, adding no field for the target.
 */
namespace Marrowick.Game;

public sealed class HasItemLogicBranchTutorialStepComponent : TutorialStepComponent;
