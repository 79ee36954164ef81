using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows its object while a station's capacity is within a range (inclusive).</summary>
[PlainView]
public sealed class StationCapacityActivatorComponent : IComponent
{
    /// <summary>0 for the nearest station among the ancestors.</summary>
    public int stationId;

    public int activeAtCapacityMin;
    public int activeAtCapacityMax;
}
