using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows or hides its object depending on whether guests of this level order a supply.</summary>
[PlainView]
public sealed class SupplyOrderActivatorComponent : IComponent
{
    public int supplyId;
    public bool activeIfSupplyOrdered;
}
