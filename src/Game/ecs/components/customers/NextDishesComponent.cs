using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Dishes that a guest at a counter would get next, with an id for each piece.</summary>
public sealed class NextDishesComponent : IComponent
{
    /// <summary>Those that are ready.</summary>
    public List<int> supplyIds = [];

    /// <summary>Those that are still being made.</summary>
    public List<int> laterSupplyIds = [];
}
