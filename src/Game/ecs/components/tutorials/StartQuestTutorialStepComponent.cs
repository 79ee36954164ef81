/*
 * Marks a quest-starting step and declares no quest field itself.
 */
namespace Marrowick.Game;

public sealed class StartQuestTutorialStepComponent : TutorialStepComponent;
