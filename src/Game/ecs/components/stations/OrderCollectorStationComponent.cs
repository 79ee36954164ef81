using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Collects the dishes of an order and serves them together.</summary>
public sealed class OrderCollectorStationComponent : IComponent
{
    public GameEntity? servicePoint;
    public bool canServePartialOrders;
}
