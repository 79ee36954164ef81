/*
 * Overrides the recommended upgrades just long enough to rebuild the venue's store with them, then
 * removes the override and finishes.
 */
namespace Marrowick.Game;

/// <summary>Sets the recommendations of the venue's store, if it is open.</summary>
public sealed class OverrideVenueStoreRecTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<OverrideVenueStoreRecTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, OverrideVenueStoreRecTutorialStepComponent step)
    {
        var tutorials = TutorialManager.Instance;
        // An upgrade missing from the parameters gets the id -1.
        step.heartsUpgradeId = StepParams.Whole(step.stepParams, "heartUpgradeId", -1);
        step.coinUpgradeId = StepParams.Whole(step.stepParams, "coinUpgradeId", -1);
        step.speedUpgradeId = StepParams.Whole(step.stepParams, "speedUpgradeId", -1);
        tutorials.OverrideVenueStoreRecommendations(entity);
        // The rebuild has to come between setting and removing the override, or the store would
        // not show these upgrades.
        RebuildVenueStoreEvent.Post(-1);
        tutorials.RefreshRegisteredObjects();
        tutorials.RemoveOverrideVenueStoreRecommendations();
        Finish(entity, step);
    }
}
