/*
 * Composes the frame of a cooking venue much like that of a seated one: taps and level rules
 * first, then stations, guests and the helper, and the scene last.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems of venues in which the heroine cooks.</summary>
public sealed class VenueSystems_Cooking : ActivatableFeature
{
    public VenueSystems_Cooking(Contexts contexts)
    {
        Add(new UISystems(contexts));
        Add(new LevelSystems_Cooking(contexts));
        Add(new BoostSystems(contexts));
        Add(new AttendantSystems_Cooking(contexts));
        Add(new CustomerSystems_Cooking(contexts));
        // Precedes HelperSystems, so a request queued in this frame can be picked up in this
        // frame.
        Add(new SupplyQueueSystems_Cooking(contexts));
        Add(new HelperSystems(contexts));
        Add(new QuantityDisplaySystem(contexts));
        Add(new StationHintSystem(contexts));
        Add(new EventSystems(contexts));
        Add(new LateExecuteSystems(contexts));
    }
}
