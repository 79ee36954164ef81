using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks an order bubble that must be updated.</summary>
public sealed class CustomerRequestLayoutTriggerComponent : IComponent
{
    public int layoutListId;
}
