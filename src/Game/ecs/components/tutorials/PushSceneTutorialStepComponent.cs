/*
 * Marks a scene-pushing step, distinct by type from a scene change.
 */
namespace Marrowick.Game;

public sealed class PushSceneTutorialStepComponent : TutorialStepComponent;
