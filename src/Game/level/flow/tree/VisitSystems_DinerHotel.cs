/*
 * Turns an arrival at a station into its effects through a list of child systems that share the
 * contexts. Visits to particular kinds of station come first, then generators and placement
 * bonuses, and after them the transfer and processing of supplies. A system moved ahead of one it
 * depends on would react a frame late.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems that act when the heroine arrives at a station.</summary>
public sealed class VisitSystems_DinerHotel : Feature
{
    public VisitSystems_DinerHotel(Contexts contexts)
    {
        Add(new VisitCustomerStationSystem(contexts));
        Add(new VisitRuinTimerStationSystem(contexts));
        Add(new SwapContainersSystem(contexts));
        Add(new VisitInstantModStationSystem(contexts));
        Add(new VisitTimedModStationSystem(contexts));
        Add(new FullRefillStationInputSupplySystem(contexts));
        Add(new VisitDiscardStationSystem(contexts));
        Add(new InstantDispenserStationSystem(contexts));
        Add(new FullRefillStationDepletedSystem(contexts));
        Add(new FullRefillStationAutoStartSystem(contexts));
        Add(new VisitHelperRequestStationSystem(contexts));
        Add(new SupplyGeneratorStationCountdownSystem(contexts));
        Add(new PlayerStoppedOccupyingStationSystem(contexts));
        Add(new OccupySupplyGeneratorStationSystem(contexts));
        // The four bonus systems run as generate, visit, place and hold, so a bonus made in this
        // frame can pass through the rest without delay.
        Add(new GenerateCustomerPlacementBonusSystem(contexts));
        Add(new VisitCustomerPlacementBonusGeneratorSystem(contexts));
        Add(new PlaceBonusAtEmptyCustomerStationSystem(contexts));
        Add(new HoldCustomerPlacementBonusSystem(contexts));
        Add(new VisitRecipeSelectorSystem(contexts));
        Add(new SupplyTransferStationSystem(contexts));
        // Sees what SupplyTransferStationSystem moved just before, and the countdown after it sees
        // a process started here, so no frame is lost between the three.
        Add(new ProcessReceivedSupplySystem(contexts));
        Add(new ProcessReceivedSupplyCountdownSystem(contexts));
        Add(new HandleHandsFullSystem(contexts));
        Add(new ModExternalSupplySystem(contexts));
        Add(new SendToStorageSlotSystem(contexts));
        Add(new CancelSupplySlotRuinTimerSystem(contexts));
    }
}
