/*
 * Marks a quest-status switch, a separate type from the quest-status branch.
 */
namespace Marrowick.Game;

public sealed class QuestStatusLogicSwitchTutorialStepComponent : TutorialStepComponent;
