/*
 * Marks a load-flow step; its settings fit the inherited parameter dictionaries.
 */
namespace Marrowick.Game;

public sealed class EventStatusLogicBranchTutorialStepComponent : TutorialStepComponent;
