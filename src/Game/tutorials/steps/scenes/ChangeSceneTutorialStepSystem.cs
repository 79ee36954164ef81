/*
 * Changes to the scene given by "bundle" and "scene" and finishes in the callback of that change.
 * If either is missing, nothing happens.
 */
namespace Marrowick.Game;

public sealed class ChangeSceneTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<ChangeSceneTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, ChangeSceneTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "bundle") is not { } bundle
            || StepParams.Text(step.stepParams, "scene") is not { } scene)
            return;
        // The transition is found by the scene's name: "Town" uses "Town_Transition".
        SceneManager.Instance.ChangeScene(
            new AssetPath(bundle, scene), _ => Finish(entity, step),
            setTransition: AssetSetTransition.GetTransition($"{scene}_Transition"));
    }
}
