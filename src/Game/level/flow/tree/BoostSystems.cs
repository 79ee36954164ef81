using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Boosts, and the hints to use one.</summary>
public sealed class BoostSystems : Feature
{
    public BoostSystems(Contexts contexts)
    {
        Add(new ActivatePreselectedBoostSystem(contexts));
        Reserve("FlingToInteractableCustomersOnHappinessBoostUsedSystem", "boosts");
        Reserve("UseBoostSystem", "boosts");
        Reserve("CustomerSelectedBoostSystem", "boosts");
        Add(new AddAreaOfEffectBoostOnCustomerOccupyingSystem(contexts));
        Add(new AddAreaOfEffectBoostOnCustomerArrivedSystem(contexts));
        Add(new ResumeContinuousAreaOfEffectBoostOnCustomerReturningSystem(contexts));
        Add(new RemoveAreaOfEffectBoostOnCustomerLeavingSystem(contexts));
        Add(new ToggleAreaOfEffectBoostSystem(contexts));
        Reserve("BoostVisibleHappinessOnAreaOfEffectSystem", "boosts");
        Reserve("BoostHappinessOnMeterVisibleSystem", "boosts");
        Reserve("BoostHappinessOnNeighborArrivedSystem", "boosts");
        Reserve("CustomerSpeedObstacleSystem", "boosts");
        Reserve("SlowMotionCustomerSystem", "boosts");
        Add(new PathSpeedBoostSystem(contexts));
        Reserve("PartyProcessingBoostAnimationSystem", "boosts");
        Reserve("AutoDeliverSuppliesFlingSystem", "boosts");
        Reserve("AutoDeliverSuppliesServeSystem", "boosts");
        Add(new FlingSystem(contexts));
        Reserve("JetpackReminderDelaySystem", "boosts");
        Reserve("JetpackReminderTriggerSystem", "boosts");
        Reserve("HelperBoostReminderSystem", "boosts");
        Reserve("HappinessBoostReminderSystem", "boosts");
        Reserve("MicroboostReminderCountdownSystem", "boosts");
        Reserve("EndJetpackReminderSystem", "boosts");
        Reserve("EndHelperBoostReminderSystem", "boosts");
        Reserve("EndHappinessBoostReminderSystem", "boosts");
        Reserve("ApplyBoostToCustomerSystem", "boosts");
        Reserve("HappinessBoostHasTargetSystem", "boosts");
        Add(new RemoveInstantAreaOfEffectSystem(contexts));
    }
}
