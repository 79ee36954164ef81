using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A bubble is out of date.</summary>
public sealed class CustomerRequestLayoutTriggerComponent : IComponent
{
    public int layoutListId;
}
