using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What happens where the heroine arrives.</summary>
public sealed class VisitSystems_DinerHotel : Feature
{
    public VisitSystems_DinerHotel(Contexts contexts)
    {
        Add(new VisitCustomerStationSystem(contexts));
        Reserve("VisitRuinTimerStationSystem");
        Add(new SwapContainersSystem(contexts));
        Reserve("VisitInstantModStationSystem");
        Add(new VisitTimedModStationSystem(contexts));
        Reserve("FullRefillStationInputSupplySystem");
        Add(new VisitDiscardStationSystem(contexts));
        Add(new InstantDispenserStationSystem(contexts));
        Reserve("FullRefillStationDepletedSystem");
        Reserve("FullRefillStationAutoStartSystem");
        Reserve("VisitHelperRequestStationSystem");
        Reserve("SupplyGeneratorStationCountdownSystem");
        Reserve("PlayerStoppedOccupyingStationSystem");
        Reserve("OccupySupplyGeneratorStationSystem");
        Reserve("GenerateCustomerPlacementBonusSystem");
        Reserve("VisitCustomerPlacementBonusGeneratorSystem");
        Reserve("PlaceBonusAtEmptyCustomerStationSystem");
        Reserve("HoldCustomerPlacementBonusSystem");
        Reserve("VisitRecipeSelectorSystem");
        Reserve("SupplyTransferStationSystem");
        Reserve("ProcessReceivedSupplySystem");
        Reserve("ProcessReceivedSupplyCountdownSystem");
        Add(new HandleHandsFullSystem(contexts));
        Reserve("ModExternalSupplySystem");
        Reserve("SendToStorageSlotSystem");
        Reserve("CancelSupplySlotRuinTimerSystem");
    }
}
