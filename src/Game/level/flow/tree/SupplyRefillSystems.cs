/*
 * Runs refills before spoiling, with the guest-driven refillers as a nested feature between the
 * two.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for stations that run out, are refilled or let supplies spoil.</summary>
public sealed class SupplyRefillSystems : Feature
{
    public SupplyRefillSystems(Contexts contexts)
    {
        Add(new RefillableSupplyStationAutoStartSystem(contexts));
        Add(new RefillableSupplyCountdownSystem(contexts));
        Add(new RefillableSupplyDeltaSystem(contexts));
        Add(new TransferRefillableSupplySystem(contexts));
        Add(new SupplyPrefabCustomizerStationAddedSystem(contexts));
        Add(new TimedDispenserRefillerSystems(contexts));
        Add(new RuinStationAddedSystem(contexts));
        // Stands before RuinSupplySystem so that a timer started in this frame is already visible
        // to it; AttendantSystems_Cooking keeps the same order.
        Add(new StartRuinTimerSystem(contexts));
        Add(new RuinSupplySystem(contexts));
    }
}
