namespace Marrowick.Game;

public sealed class LoadVenueSceneTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<LoadVenueSceneTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, LoadVenueSceneTutorialStepComponent step)
    {
        var path = EntityAssetPoolerUtils.GetSelectedVenue();
        var scenes = SceneManager.Instance;
        scenes.IsTransitioningToVenue = true;
        scenes.ChangeScene(
            path,
            _ =>
            {
                (scenes.IsTransitioningToVenue, scenes.GameplayInProgress) = (false, true);
                Finish(entity, step);
            },
            _ => scenes.IsTransitioningToVenue = false,
            AssetSetTransition.GetTransition($"{path.name}_Transition"));
    }
}
