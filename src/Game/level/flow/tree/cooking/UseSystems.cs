/*
 * Puts ingredients to use at cooking stations, first from base stations and then from swipes, taps
 * and landing flights.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems for taps, swipes and landing supplies at cooking stations.</summary>
public sealed class UseSystems : Feature
{
    public UseSystems(Contexts contexts)
    {
        Add(new UseBaseIngredientStationSystem(contexts));
        Add(new EndRefusalSystem(contexts));
        Add(new AutoSendIngredientSystem(contexts));
        // Stands before the system that uses the swipe, which thus finds it interpolated in the
        // same frame.
        Add(new InterpolateUpwardSwipeSystem(contexts));
        Add(new UseModStationFromUpwardSwipeSystem(contexts));
        Add(new UseModStationFromTapSystem(contexts));
        Add(new UseModStationFromFlightSystem(contexts));
        Add(new UseOrderCollectorFeederStationSystem(contexts));
        // Last, so that a retry sees the stations as the uses above have left them.
        Add(new RetryOutputModSystem(contexts));
    }
}
