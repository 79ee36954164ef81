/*
 * Marks a cutscene step; completion is signalled through the inherited callback.
 */
namespace Marrowick.Game;

public sealed class PlayCutSceneTutorialStepComponent : TutorialStepComponent;
