/*
 * Marks a quest-status branch and adds no state to the base.
 */
namespace Marrowick.Game;

public sealed class QuestStatusLogicBranchTutorialStepComponent : TutorialStepComponent;
