using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows its object while a station is open, and only at one of its upgrade levels.</summary>
[PlainView]
public sealed class StationLevelActivatorComponent : IComponent
{
    public int stationId;

    /// <summary>Or <see cref="StationLevelActivatorSystem.EveryLevel"/>.</summary>
    public int activeAtStationLevel;
}
