/*
 * Assembles the systems for the heroine and her stations into one feature. The constructor
 * registers them in a fixed sequence, from activating stations and supplies, through taps,
 * navigation and visits, to notifications, fidgets and the avatar's display. Several children are
 * features or groups of their own, and moving a line changes where all of their systems are
 * registered.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for the heroine and the stations that she uses.</summary>
public sealed class AttendantSystems_DinerHotel : Feature
{
    private readonly NavigationSystems_DinerHotel m_Navigation;

    public AttendantSystems_DinerHotel(Contexts contexts)
    {
        Add(new VenueChapterActivatorSystem(contexts));
        Add(new ActivateStationSystem(contexts));

        Add(new ActivateCartSystem(contexts));

        Add(new ToggleCustomerStationLayoutSystem(contexts));

        Add(new SupplyLevelActivatorSystem(contexts));
        Add(new StationCapacityActivatorSystem(contexts));
        Add(new StationLevelActivatorSystem(contexts));
        Add(new SupplyOrderActivatorSystem(contexts));

        Add(new InitGameTransformSystem(contexts));
        Add(new CheckColorMatchSystem(contexts));
        Add(new ChainBonusSystem(contexts));
        Add(new DestroyOnNextTapSystem(contexts));
        Add(new HandleStationTapSystems_DinerHotel(contexts));
        // Kept in a field as well as registered, because CancelDestination reads from this very
        // instance. A second instance would expose a system that is not part of this feature.
        Add(m_Navigation = new NavigationSystems_DinerHotel(contexts));
        Add(new VisitSystems_DinerHotel(contexts));
        Add(new SupplyQueueSystems(contexts));
        Add(new SupplyRefillSystems(contexts));
        Add(new FlingSystem(contexts));
        Add(new SpeechBubbleSystem(contexts));

        Add(new QuantityDisplaySystem(contexts));

        Add(new InGameNotificationSystem(contexts));
        Add(new StationStatusNotificationSystem(contexts));

        Add(new DelayedStationStateTransitionSystem(contexts));
        Add(new StationFidgetLevelStartSystem(contexts));
        Add(new StationFidgetSystem(contexts));
        Add(new DiscardedSupplySystem(contexts));

        Add(new CharacterHandContainerTrackerSystem(contexts));
        Add(new HidePlayerAvatarHeldItemsSystem(contexts));
        Add(new PlayerAvatarAnimatorSystem(contexts));
    }

    /// <summary>
    /// Passes on the navigation's own system, so that callers need not know the navigation feature.
    /// </summary>
    public CancelDestinationSystem CancelDestination => m_Navigation.CancelDestination;
}
