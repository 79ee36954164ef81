using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Station at which the helper prepares this order.</summary>
public sealed class PrepareWithStationComponent : IComponent
{
    public Station? station;
}
