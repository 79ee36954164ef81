namespace Marrowick.Game;

/// <summary>Removes the speech bubble, or replaces it with a new one.</summary>
public sealed class RemoveTutorialSpeechBubbleTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<RemoveTutorialSpeechBubbleTutorialStepComponent>(contexts)
{
    protected override void BeforeGenericStepParams(RemoveTutorialSpeechBubbleTutorialStepComponent step) =>
        TutorialManager.Instance.HideTutorialText();

    protected override void Do(TutorialEntity entity, RemoveTutorialSpeechBubbleTutorialStepComponent step) =>
        Finish(entity, step);
}
