using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The stations of a kitchen, and what flies between them.</summary>
public sealed class AttendantSystems_Cooking : Feature
{
    public AttendantSystems_Cooking(Contexts contexts)
    {
        Add(new VenueChapterActivatorSystem(contexts));
        Add(new ActivateStationSystem(contexts));
        Add(new ToggleCustomerStationLayoutSystem(contexts));
        Add(new SupplyLevelActivatorSystem(contexts));
        Reserve("StationCapacityActivatorSystem");
        Add(new InitGameTransformSystem(contexts));
        Add(new DestroyOnNextTapSystem(contexts));
        Add(new HandleStationTapSystems_Cooking(contexts));
        Add(new NavigationSystems_Cooking(contexts));
        Reserve("FlyToSystem");
        Reserve("UseSystems");
        Reserve("TryToModAndAutoModOnFlyFinishedSystem");
        Reserve("AutoServeSystem");
        Reserve("ApplyModStationSystem");
        Reserve("EmptyStationSupplySpawnerSystem");
        Reserve("FullRefillStationAutoStartSystem");
        Reserve("FullRefillStationTapHoldFillSystem");
        Reserve("FullRefillStationDepletedSystem");
        Add(new TimedDispenserRefillerSystems(contexts));
        Reserve("FullRefillStationFlyToSupplySystem");
        Reserve("StartRuinTimerSystem");
        Reserve("RuinSupplySystem");
        Reserve("AddDisplayToSpeechBubbleSystem");
        Reserve("SpeechBubbleSystem");
        Add(new InGameNotificationSystem(contexts));
        Add(new StationStatusNotificationSystem(contexts));
        Add(new ImmediateStationStateTransitionSystem(contexts));
        Reserve("ModStationLevelEndSystem");
    }
}
