/*
 * Pushes the scene given by "bundle" and "scene" and finishes without waiting for it to load.
 */
namespace Marrowick.Game;

/// <summary>Opens a window, passing it the step's parameters. The tutorial does not wait for it to close.</summary>
public sealed class PushSceneTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<PushSceneTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, PushSceneTutorialStepComponent step)
    {
        HandlePushScene(step.stepParams ?? []);
        Finish(entity, step);
    }

    /// <summary>
    /// Static and based only on the parameters, so it can be used without a step. If either name is
    /// missing, it does nothing.
    /// </summary>
    public static void HandlePushScene(Dictionary<string, string> stepParams)
    {
        if (StepParams.Text(stepParams, "bundle") is not { } bundle || StepParams.Text(stepParams, "scene") is not { } name)
            return;
        SceneManager.Instance.PushScene(new AssetPath(bundle, name), scene =>
        {
            // The modal can be filled only once its scene exists, hence the callback. A scene
            // without one opens all the same.
            var modal = SceneUtils.GetComponentInScene<TutorialSceneModal>(scene);
            if (modal != null)
                modal.Populate(stepParams);
        });
    }
}
