using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>When a party has last shown a new order, on the game's clock.</summary>
public sealed class OrderTimeComponent : IComponent
{
    public double gameTime;
}
