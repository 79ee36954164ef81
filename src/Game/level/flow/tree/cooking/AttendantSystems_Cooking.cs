/*
 * Runs the station side of a cooking venue, from activating stations to using the supplies that
 * land on them. Activators come first, so that taps meet stations in their current state. Taps,
 * walking, flights and uses then follow in that order, and refills, spoiling and notifications
 * react to their results.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for the stations of a cooking venue, and for supplies flying between them.</summary>
public sealed class AttendantSystems_Cooking : Feature
{
    public AttendantSystems_Cooking(Contexts contexts)
    {
        Add(new VenueChapterActivatorSystem(contexts));
        Add(new ActivateStationSystem(contexts));
        Add(new ToggleCustomerStationLayoutSystem(contexts));
        Add(new SupplyLevelActivatorSystem(contexts));
        Add(new StationCapacityActivatorSystem(contexts));
        Add(new StationLevelActivatorSystem(contexts));
        Add(new InitGameTransformSystem(contexts));
        Add(new DestroyOnNextTapSystem(contexts));
        Add(new HandleStationTapSystems_Cooking(contexts));
        // A guest spawned by the tap systems can start walking in this frame, but its arrival is
        // seen by CustomerOccupiesStationOnVisitedSystem, one of those tap systems, only in the
        // next.
        Add(new NavigationSystems_Cooking(contexts));
        Add(new FlyToSystem(contexts));
        // After FlyToSystem, so that a supply that lands in this frame can be used in this frame.
        Add(new UseSystems(contexts));
        Add(new TryToModAndAutoModOnFlyFinishedSystem(contexts));
        Add(new AutoServeSystem(contexts));
        Add(new ApplyModStationSystem(contexts));
        Add(new EmptyStationSupplySpawnerSystem(contexts));
        Add(new FullRefillStationAutoStartSystem(contexts));
        Add(new FullRefillStationTapHoldFillSystem(contexts));
        Add(new FullRefillStationDepletedSystem(contexts));
        Add(new TimedDispenserRefillerSystems(contexts));
        // Flights started here are first moved in the next frame, because FlyToSystem has already
        // run.
        Add(new FullRefillStationFlyToSupplySystem(contexts));
        Add(new StartRuinTimerSystem(contexts));
        Add(new RuinSupplySystem(contexts));
        Add(new AddDisplayToSpeechBubbleSystem(contexts));
        Add(new SpeechBubbleSystem(contexts));
        Add(new InGameNotificationSystem(contexts));
        Add(new StationStatusNotificationSystem(contexts));
        Add(new ImmediateStationStateTransitionSystem(contexts));
        Add(new ModStationLevelEndSystem(contexts));
    }
}
