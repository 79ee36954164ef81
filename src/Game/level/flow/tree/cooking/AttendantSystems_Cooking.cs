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
        Add(new StationCapacityActivatorSystem(contexts));
        Add(new InitGameTransformSystem(contexts));
        Add(new DestroyOnNextTapSystem(contexts));
        Add(new HandleStationTapSystems_Cooking(contexts));
        Add(new NavigationSystems_Cooking(contexts));
        Add(new FlyToSystem(contexts));
        Reserve("UseSystems", "cooking");
        Reserve("TryToModAndAutoModOnFlyFinishedSystem", "cooking");
        Reserve("AutoServeSystem", "cooking");
        Reserve("ApplyModStationSystem", "cooking");
        Reserve("EmptyStationSupplySpawnerSystem", "cooking");
        Add(new FullRefillStationAutoStartSystem(contexts));
        Reserve("FullRefillStationTapHoldFillSystem", "cooking");
        Add(new FullRefillStationDepletedSystem(contexts));
        Add(new TimedDispenserRefillerSystems(contexts));
        Reserve("FullRefillStationFlyToSupplySystem", "cooking");
        Add(new StartRuinTimerSystem(contexts));
        Add(new RuinSupplySystem(contexts));
        Reserve("AddDisplayToSpeechBubbleSystem", "cooking");
        Add(new SpeechBubbleSystem(contexts));
        Add(new InGameNotificationSystem(contexts));
        Add(new StationStatusNotificationSystem(contexts));
        Add(new ImmediateStationStateTransitionSystem(contexts));
        Reserve("ModStationLevelEndSystem", "cooking");
    }
}
