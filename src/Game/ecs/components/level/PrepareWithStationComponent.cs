using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where the helper makes this order.</summary>
public sealed class PrepareWithStationComponent : IComponent
{
    public Station? station;
}
