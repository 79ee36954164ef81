using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Stations that run empty, fill up or let things spoil.</summary>
public sealed class SupplyRefillSystems : Feature
{
    public SupplyRefillSystems(Contexts contexts)
    {
        Reserve("RefillableSupplyStationAutoStartSystem", "venues");
        Reserve("RefillableSupplyCountdownSystem", "venues");
        Reserve("RefillableSupplyDeltaSystem", "venues");
        Reserve("TransferRefillableSupplySystem", "venues");
        Add(new SupplyPrefabCustomizerStationAddedSystem(contexts));
        Add(new TimedDispenserRefillerSystems(contexts));
        Reserve("RuinStationAddedSystem", "venues");
        Reserve("StartRuinTimerSystem", "venues");
        Reserve("RuinSupplySystem", "venues");
    }
}
