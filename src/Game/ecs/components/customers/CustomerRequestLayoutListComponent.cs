using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Order bubbles that a table can show.</summary>
public sealed class CustomerRequestLayoutListComponent : Cloneable, IComponent
{
    public int[] layoutIds = [];
}
