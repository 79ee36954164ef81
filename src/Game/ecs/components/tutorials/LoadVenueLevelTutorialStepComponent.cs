/*
 * Marks a level-loading step by type, with its state all inherited.
 */
namespace Marrowick.Game;

public sealed class LoadVenueLevelTutorialStepComponent : TutorialStepComponent;
