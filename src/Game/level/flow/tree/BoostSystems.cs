using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Boosts, and the hints to use one.</summary>
public sealed class BoostSystems : Feature
{
    public BoostSystems(Contexts contexts)
    {
        Add(new ActivatePreselectedBoostSystem(contexts));
        Reserve("FlingToInteractableCustomersOnHappinessBoostUsedSystem");
        Reserve("UseBoostSystem");
        Reserve("CustomerSelectedBoostSystem");
        Reserve("AddAreaOfEffectBoostOnCustomerOccupyingSystem");
        Reserve("AddAreaOfEffectBoostOnCustomerArrivedSystem");
        Reserve("ResumeContinuousAreaOfEffectBoostOnCustomerReturningSystem");
        Reserve("RemoveAreaOfEffectBoostOnCustomerLeavingSystem");
        Reserve("ToggleAreaOfEffectBoostSystem");
        Reserve("BoostVisibleHappinessOnAreaOfEffectSystem");
        Reserve("BoostHappinessOnMeterVisibleSystem");
        Reserve("BoostHappinessOnNeighborArrivedSystem");
        Reserve("CustomerSpeedObstacleSystem");
        Reserve("SlowMotionCustomerSystem");
        Reserve("PathSpeedBoostSystem");
        Reserve("PartyProcessingBoostAnimationSystem");
        Reserve("AutoDeliverSuppliesFlingSystem");
        Reserve("AutoDeliverSuppliesServeSystem");
        Reserve("FlingSystem");
        Reserve("JetpackReminderDelaySystem");
        Reserve("JetpackReminderTriggerSystem");
        Reserve("HelperBoostReminderSystem");
        Reserve("HappinessBoostReminderSystem");
        Reserve("MicroboostReminderCountdownSystem");
        Reserve("EndJetpackReminderSystem");
        Reserve("EndHelperBoostReminderSystem");
        Reserve("EndHappinessBoostReminderSystem");
        Reserve("ApplyBoostToCustomerSystem");
        Reserve("HappinessBoostHasTargetSystem");
        Reserve("RemoveInstantAreaOfEffectSystem");
    }
}
