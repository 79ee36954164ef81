/*
 * Runs the guests of a cooking venue from their orders to their looks. Serving comes before the
 * changes of happiness, and requests, counters and spawning follow. Animation, highlights and
 * layout come last, so that they show the state reached in this frame.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for guests at a counter.</summary>
public sealed class CustomerSystems_Cooking : Feature
{
    public CustomerSystems_Cooking(Contexts contexts)
    {
        Add(new CustomerWaitingSystem(contexts));
        Add(new OrderCollectorStationUpdateTargetSystem(contexts));
        Add(new CustomerStationAddedSystem(contexts));
        Add(new OrderCollectorStationTrashSuppliesSystem(contexts));
        // Runs before happiness falls, so a guest served at the last moment is handled before
        // exhaustion is checked.
        Add(new OrderCollectorStationTryServeSystem(contexts));
        Add(new HappinessDegradeSystem(contexts));
        Add(new HappinessChangeSystem(contexts));
        Add(new HappinessViewUpdateSystem(contexts));
        // Checks after both the decrease and the other changes, so a gain in the same frame can
        // still offset a loss.
        Add(new HappinessExhaustedSystem(contexts));
        Add(new CoinMeterSystems(contexts));
        Add(new StartWaitingForCustomerRequestSystem(contexts));
        Add(new CustomerRequestListSystem(contexts));
        Add(new CustomerCounterSystem(contexts));
        Add(new CustomerStopSpawningSystem(contexts));
        Add(new CustomerFidgetSystem(contexts));
        Add(new CutsInLineFreezesOtherRequestsSystem(contexts));
        Add(new AutoModForWaitingForRequestCustomers(contexts));
        Add(new RemoveCustomerAnimationOverrideSystem(contexts));
        Add(new CustomerAnimatorSystem(contexts));
        Add(new HighlightCustomerRequestListSystem_Cooking(contexts));
        Add(new LayoutRequestsOnCustomerStateSystem(contexts));
    }
}
