using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Its object is seen or not by whether this level's guests order a supply.</summary>
[PlainView]
public sealed class SupplyOrderActivatorComponent : IComponent
{
    public int supplyId;
    public bool activeIfSupplyOrdered;
}
