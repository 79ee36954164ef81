using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows its object only at one upgrade level of a station, and while the station is open.</summary>
[PlainView]
public sealed class StationLevelActivatorComponent : IComponent
{
    public int stationId;
    public int activeAtStationLevel;
}
