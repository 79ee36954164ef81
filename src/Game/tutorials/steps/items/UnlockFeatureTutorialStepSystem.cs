/*
 * Posts FeatureUnlockedEvent for the "unlockType" parameter, if there is one, and finishes at
 * once.
 */
namespace Marrowick.Game;

/// <summary>Unlocks a feature, whose buttons then appear.</summary>
public sealed class UnlockFeatureTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<UnlockFeatureTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, UnlockFeatureTutorialStepComponent step)
    {
        // Parsing is case-sensitive and throws on an unknown name.
        if (StepParams.Text(step.stepParams, "unlockType") is { } type)
            FeatureUnlockedEvent.Post(Enum.Parse<FeatureUnlockType>(type));
        Finish(entity, step);
    }
}
