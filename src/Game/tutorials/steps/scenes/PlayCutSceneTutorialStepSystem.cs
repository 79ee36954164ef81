/*
 * Gives the cutscene's bundle and asset to TutorialManager, if both are present.
 */
namespace Marrowick.Game;

/// <summary>Plays a cutscene in town.</summary>
public sealed class PlayCutSceneTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<PlayCutSceneTutorialStepComponent>(contexts)
{
    internal const string AssetParam = "cutsceneAsset";

    protected override void Do(TutorialEntity entity, PlayCutSceneTutorialStepComponent step)
    {
        // The entity is passed along because this class does not call Finish itself.
        if (StepParams.Text(step.stepParams, "cutsceneBundle") is { } bundle
            && StepParams.Text(step.stepParams, AssetParam) is { } asset)
            TutorialManager.Instance.PlayCutscene(entity, bundle, asset);
    }
}
