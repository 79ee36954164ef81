using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The guests, from the door to the door.</summary>
public sealed class CustomerSystems_DinerHotel : Feature
{
    public CustomerSystems_DinerHotel(Contexts contexts)
    {
        Add(new CustomerWaitingSystem(contexts));
        Add(new CustomerStationAddedSystem(contexts));
        Reserve("SwapCustomersSystem");
        Add(new CustomerCutsInLineSystem(contexts));
        Reserve("AutoOccupyCustomerStationSystem");
        Reserve("AutoOccupyAbilitySystem");
        Add(new FullHouseCustomerDelaySystem(contexts));

        Add(new HappinessDegradeSystem(contexts));
        Add(new HappinessChangeSystem(contexts));
        Add(new HappinessViewUpdateSystem(contexts));
        Reserve("CustomerBreaksStationSystem");
        Add(new HappinessExhaustedSystem(contexts));
        Reserve("BreakingCustomerLeavesSystem");
        Reserve("StationBrokenOnCountdownSystem");
        Reserve("StationVacantOnCountdownSystem");
        Add(new CoinMeterSystems(contexts));
        Add(new InsertOrderOnCustomerVisitedSystem(contexts));
        Add(new AddCustomerRequestListSystem(contexts));
        Add(new CustomerRequestListSystem(contexts));

        Add(new CustomerCounterSystem(contexts));

        Add(new StartWaitingForCustomerRequestSystem(contexts));

        Add(new CustomerStopSpawningSystem(contexts));
        Reserve("CustomerFidgetSystem");
        Reserve("DrainAllDispensersFlingSystem");
        Reserve("DrainOneDispensersFlingSystem");
        Reserve("DrainDispensersServeSystem");
        Reserve("StationStateCustomerTriggerSystem");
        Add(new RemoveCustomerAnimationOverrideSystem(contexts));
        Add(new CustomerAnimatorSystem(contexts));

        Add(new LayoutRequestsOnCustomerStateSystem(contexts));
        Add(new HighlightCustomerRequestListSystem(contexts));
    }
}
