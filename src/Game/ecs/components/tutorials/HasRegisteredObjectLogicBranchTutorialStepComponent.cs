/*
 * Marks an item-ownership branch; inputs come through the inherited parameters.
 */
namespace Marrowick.Game;

public sealed class HasRegisteredObjectLogicBranchTutorialStepComponent : TutorialStepComponent;
