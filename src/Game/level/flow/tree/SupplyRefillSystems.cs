using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Stations that run empty, fill up or let things spoil.</summary>
public sealed class SupplyRefillSystems : Feature
{
    public SupplyRefillSystems(Contexts contexts)
    {
        Reserve("RefillableSupplyStationAutoStartSystem");
        Reserve("RefillableSupplyCountdownSystem");
        Reserve("RefillableSupplyDeltaSystem");
        Reserve("TransferRefillableSupplySystem");
        Add(new SupplyPrefabCustomizerStationAddedSystem(contexts));
        Add(new TimedDispenserRefillerSystems(contexts));
        Reserve("RuinStationAddedSystem");
        Reserve("StartRuinTimerSystem");
        Reserve("RuinSupplySystem");
    }
}
