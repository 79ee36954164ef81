using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The guests at a counter.</summary>
public sealed class CustomerSystems_Cooking : Feature
{
    public CustomerSystems_Cooking(Contexts contexts)
    {
        Add(new CustomerWaitingSystem(contexts));
        Reserve("OrderCollectorStationUpdateTargetSystem", "cooking");
        Add(new CustomerStationAddedSystem(contexts));
        Reserve("BeginCustomerOrderAfterSpawnSystem", "cooking");
        Reserve("OrderCollectorStationTrashSuppliesSystem", "cooking");
        Reserve("OrderCollectorStationTryServeSystem", "cooking");
        Add(new HappinessDegradeSystem(contexts));
        Add(new HappinessChangeSystem(contexts));
        Add(new HappinessViewUpdateSystem(contexts));
        Add(new HappinessExhaustedSystem(contexts));
        Add(new CoinMeterSystems(contexts));
        Add(new StartWaitingForCustomerRequestSystem(contexts));
        Add(new CustomerRequestListSystem(contexts));
        Add(new CustomerCounterSystem(contexts));
        Add(new CustomerStopSpawningSystem(contexts));
        Add(new CustomerFidgetSystem(contexts));
        Add(new CutsInLineFreezesOtherRequestsSystem(contexts));
        Reserve("AutoModForWaitingForRequestCustomers", "cooking");
        Add(new RemoveCustomerAnimationOverrideSystem(contexts));
        Add(new CustomerAnimatorSystem(contexts));
        Reserve("HighlightCustomerRequestListSystem_Cooking", "cooking");
        Add(new LayoutRequestsOnCustomerStateSystem(contexts));
    }
}
