namespace Marrowick.Game;

/// <summary>A window that may want to know what the step says. The tutorial does not wait for it.</summary>
public sealed class PushSceneTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<PushSceneTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, PushSceneTutorialStepComponent step)
    {
        HandlePushScene(step.stepParams ?? []);
        Finish(entity, step);
    }

    public static void HandlePushScene(Dictionary<string, string> stepParams)
    {
        if (StepParams.Text(stepParams, "bundle") is not { } bundle || StepParams.Text(stepParams, "scene") is not { } name)
            return;
        SceneManager.Instance.PushScene(new AssetPath(bundle, name), scene =>
        {
            var modal = SceneUtils.GetComponentInScene<TutorialSceneModal>(scene);
            if (modal != null)
                modal.Populate(stepParams);
        });
    }
}
