using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Pick-up order and source station of a carried item.</summary>
public sealed class PickupTrackerComponent : IComponent
{
    public int globalPickupIndex;
    public int pickupStationEntityId;
}
