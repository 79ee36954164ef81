using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What happens where the heroine arrives.</summary>
public sealed class VisitSystems_DinerHotel : Feature
{
    public VisitSystems_DinerHotel(Contexts contexts)
    {
        Add(new VisitCustomerStationSystem(contexts));
        Reserve("VisitRuinTimerStationSystem", "venues");
        Add(new SwapContainersSystem(contexts));
        Reserve("VisitInstantModStationSystem", "venues");
        Add(new VisitTimedModStationSystem(contexts));
        Reserve("FullRefillStationInputSupplySystem", "venues");
        Add(new VisitDiscardStationSystem(contexts));
        Add(new InstantDispenserStationSystem(contexts));
        Reserve("FullRefillStationDepletedSystem", "venues");
        Reserve("FullRefillStationAutoStartSystem", "venues");
        Add(new VisitHelperRequestStationSystem(contexts));
        Reserve("SupplyGeneratorStationCountdownSystem", "venues");
        Add(new PlayerStoppedOccupyingStationSystem(contexts));
        Reserve("OccupySupplyGeneratorStationSystem", "venues");
        Reserve("GenerateCustomerPlacementBonusSystem", "venues");
        Reserve("VisitCustomerPlacementBonusGeneratorSystem", "venues");
        Reserve("PlaceBonusAtEmptyCustomerStationSystem", "venues");
        Reserve("HoldCustomerPlacementBonusSystem", "venues");
        Reserve("VisitRecipeSelectorSystem", "venues");
        Reserve("SupplyTransferStationSystem", "venues");
        Reserve("ProcessReceivedSupplySystem", "venues");
        Reserve("ProcessReceivedSupplyCountdownSystem", "venues");
        Add(new HandleHandsFullSystem(contexts));
        Reserve("ModExternalSupplySystem", "venues");
        Reserve("SendToStorageSlotSystem", "venues");
        Reserve("CancelSupplySlotRuinTimerSystem", "venues");
    }
}
