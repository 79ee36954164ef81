using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ready dishes that a guest at a counter would get next, with an id for each piece.</summary>
public sealed class NextDishesComponent : IComponent
{
    public List<int> supplyIds = [];
}
