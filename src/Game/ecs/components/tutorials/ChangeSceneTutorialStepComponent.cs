namespace Marrowick.Game;

public sealed class ChangeSceneTutorialStepComponent : TutorialStepComponent;
