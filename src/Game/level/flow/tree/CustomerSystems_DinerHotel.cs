/*
 * Assembles the systems for guests into one feature, with the same contexts given to each. The
 * constructor registers waiting and seating first, then happiness and its consequences for guests
 * and stations, then orders and requests, and finally animation and the layout of requests.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for guests, from arrival to departure.</summary>
public sealed class CustomerSystems_DinerHotel : Feature
{
    public CustomerSystems_DinerHotel(Contexts contexts)
    {
        Add(new CustomerWaitingSystem(contexts));
        Add(new CustomerStationAddedSystem(contexts));
        Add(new SwapCustomersSystem(contexts));
        Add(new CustomerCutsInLineSystem(contexts));
        Add(new AutoOccupyCustomerStationSystem(contexts));
        Add(new AutoOccupyAbilitySystem(contexts));
        Add(new FullHouseCustomerDelaySystem(contexts));

        // Registered as a chain: degrading, changing, updating the view, and only then the systems
        // for breaking stations and exhausted happiness.
        Add(new HappinessDegradeSystem(contexts));
        Add(new HappinessChangeSystem(contexts));
        Add(new HappinessViewUpdateSystem(contexts));
        Add(new CustomerBreaksStationSystem(contexts));
        Add(new HappinessExhaustedSystem(contexts));
        Add(new BreakingCustomerLeavesSystem(contexts));
        Add(new StationBrokenOnCountdownSystem(contexts));
        Add(new StationVacantOnCountdownSystem(contexts));
        // A feature rather than a single system: its three systems take this place together, ahead
        // of those for orders.
        Add(new CoinMeterSystems(contexts));
        Add(new InsertOrderOnCustomerVisitedSystem(contexts));
        Add(new AddCustomerRequestListSystem(contexts));
        Add(new CustomerRequestListSystem(contexts));

        Add(new CustomerCounterSystem(contexts));

        Add(new StartWaitingForCustomerRequestSystem(contexts));

        Add(new CustomerStopSpawningSystem(contexts));
        Add(new CustomerFidgetSystem(contexts));
        Add(new DrainAllDispensersFlingSystem(contexts));
        Add(new DrainOneDispensersFlingSystem(contexts));
        Add(new DrainDispensersServeSystem(contexts));
        Add(new StationStateCustomerTriggerSystem(contexts));
        Add(new RemoveCustomerAnimationOverrideSystem(contexts));
        Add(new CustomerAnimatorSystem(contexts));

        // Both request layout systems come after the guest's state and animation systems.
        Add(new LayoutRequestsOnCustomerStateSystem(contexts));
        Add(new HighlightCustomerRequestListSystem(contexts));
    }
}
