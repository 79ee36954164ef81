using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Who may take a tap, one after the other; the last gets what is left.</summary>
public sealed class HandleStationTapSystems_DinerHotel : Feature
{
    public HandleStationTapSystems_DinerHotel(Contexts contexts)
    {
        Reserve("OnAttendantVisitedEndCustomerActivitySystem");
        Reserve("OnCountdownRemovedEndCustomerActivitySystem");
        Reserve("OnCustomerLeavingEndActivitySystem");
        Add(new ExpediteCustomerLeavingOnTappedSystem(contexts));
        Add(new SpawnCustomerSystem(contexts));
        Add(new CustomerLeavesAfterConsumingSystem(contexts));

        Add(new InterceptLootSpawnSystem(contexts));
        Reserve("CleaningRequestStationSystem");
        Add(new ConsumeTappedIfInterceptedLootSystem(contexts));
        Reserve("StationSpawnerSystem");
        Add(new LootSystems(contexts));
        Reserve("RedirectTapToOccupiedContainerSystem");
        Reserve("TapToCancelRuinTimerSystem");
        Reserve("TapRepairsStationSystem");
        Add(new HandleTapSystem(contexts));
    }
}
