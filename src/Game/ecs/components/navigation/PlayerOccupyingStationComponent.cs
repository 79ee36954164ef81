using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Set while the heroine is busy at a station.</summary>
public sealed class PlayerOccupyingStationComponent : IComponent
{
    public int stationEntityId;
}
