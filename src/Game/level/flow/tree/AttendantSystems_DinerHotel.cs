using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>All that the heroine does and works with.</summary>
public sealed class AttendantSystems_DinerHotel : Feature
{
    public AttendantSystems_DinerHotel(Contexts contexts)
    {
        Reserve("VenueChapterActivatorSystem");
        Reserve("ActivateStationSystem");

        Reserve("ActivateCartSystem");

        Add(new ToggleCustomerStationLayoutSystem(contexts));

        Reserve("SupplyLevelActivatorSystem");
        Reserve("StationCapacityActivatorSystem");
        Reserve("SupplyOrderActivatorSystem");

        Add(new InitGameTransformSystem(contexts));
        Reserve("CheckColorMatchSystem");
        Reserve("ChainBonusSystem");
        Reserve("DestroyOnNextTapSystem");
        Add(new HandleStationTapSystems_DinerHotel(contexts));
        Add(new NavigationSystems_DinerHotel(contexts));
        Add(new VisitSystems_DinerHotel(contexts));
        Add(new SupplyQueueSystems(contexts));
        Add(new SupplyRefillSystems(contexts));
        Reserve("FlingSystem");
        Reserve("SpeechBubbleSystem");

        Reserve("QuantityDisplaySystem");

        Add(new InGameNotificationSystem(contexts));
        Add(new StationStatusNotificationSystem(contexts));

        Reserve("DelayedStationStateTransitionSystem");
        Reserve("StationFidgetLevelStartSystem");
        Reserve("StationFidgetSystem");
        Reserve("DiscardedSupplySystem");

        Reserve("CharacterHandContainerTrackerSystem");
        Add(new HidePlayerAvatarHeldItemsSystem(contexts));
        Add(new PlayerAvatarAnimatorSystem(contexts));
    }
}
