using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The guests, from the door to the door.</summary>
public sealed class CustomerSystems_DinerHotel : Feature
{
    public CustomerSystems_DinerHotel(Contexts contexts)
    {
        Reserve("CustomerWaitingSystem");
        Reserve("CustomerStationAddedSystem");
        Reserve("SwapCustomersSystem");
        Reserve("CustomerCutsInLineSystem");
        Reserve("AutoOccupyCustomerStationSystem");
        Reserve("AutoOccupyAbilitySystem");
        Reserve("FullHouseCustomerDelaySystem");

        Reserve("HappinessDegradeSystem");
        Reserve("HappinessChangeSystem");
        Reserve("HappinessViewUpdateSystem");
        Reserve("CustomerBreaksStationSystem");
        Reserve("HappinessExhaustedSystem");
        Reserve("BreakingCustomerLeavesSystem");
        Reserve("StationBrokenOnCountdownSystem");
        Reserve("StationVacantOnCountdownSystem");
        Add(new CoinMeterSystems(contexts));
        Reserve("InsertOrderOnCustomerVisitedSystem");
        Reserve("AddCustomerRequestListSystem");
        Reserve("CustomerRequestListSystem");

        Reserve("CustomerCounterSystem");

        Reserve("StartWaitingForCustomerRequestSystem");

        Reserve("CustomerStopSpawningSystem");
        Reserve("CustomerFidgetSystem");
        Reserve("DrainAllDispensersFlingSystem");
        Reserve("DrainOneDispensersFlingSystem");
        Reserve("DrainDispensersServeSystem");
        Reserve("StationStateCustomerTriggerSystem");
        Reserve("RemoveCustomerAnimationOverrideSystem");
        Reserve("CustomerAnimatorSystem");

        Reserve("LayoutRequestsOnCustomerStateSystem");
        Reserve("HighlightCustomerRequestListSystem");
    }
}
