using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Its object is seen while a station's capacity lies between two numbers, both included.</summary>
[PlainView]
public sealed class StationCapacityActivatorComponent : IComponent
{
    /// <summary>0 means the station above it.</summary>
    public int stationId;

    public int activeAtCapacityMin;
    public int activeAtCapacityMax;
}
