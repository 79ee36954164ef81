using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Tells which of two carried things was taken first, and where.</summary>
public sealed class PickupTrackerComponent : IComponent
{
    public int globalPickupIndex;
    public int pickupStationEntityId;
}
