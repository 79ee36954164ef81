/*
 * Marks a scene-loading step, a separate type from the level-loading one.
 */
namespace Marrowick.Game;

public sealed class LoadVenueSceneTutorialStepComponent : TutorialStepComponent;
