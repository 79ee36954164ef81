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
        Reserve("AddAreaOfEffectBoostOnCustomerOccupyingSystem", "boosts");
        Reserve("AddAreaOfEffectBoostOnCustomerArrivedSystem", "boosts");
        Reserve("ResumeContinuousAreaOfEffectBoostOnCustomerReturningSystem", "boosts");
        Reserve("RemoveAreaOfEffectBoostOnCustomerLeavingSystem", "boosts");
        Reserve("ToggleAreaOfEffectBoostSystem", "boosts");
        Reserve("BoostVisibleHappinessOnAreaOfEffectSystem", "boosts");
        Reserve("BoostHappinessOnMeterVisibleSystem", "boosts");
        Reserve("BoostHappinessOnNeighborArrivedSystem", "boosts");
        Reserve("CustomerSpeedObstacleSystem", "boosts");
        Reserve("SlowMotionCustomerSystem", "boosts");
        Add(new PathSpeedBoostSystem(contexts));
        Reserve("PartyProcessingBoostAnimationSystem", "boosts");
        Reserve("AutoDeliverSuppliesFlingSystem", "boosts");
        Reserve("AutoDeliverSuppliesServeSystem", "boosts");
        Reserve("FlingSystem", "boosts");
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
        Reserve("RemoveInstantAreaOfEffectSystem", "boosts");
    }
}
