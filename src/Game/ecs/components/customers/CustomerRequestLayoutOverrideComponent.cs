using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>State that the order bubble shows in place of the party's own.</summary>
public sealed class CustomerRequestLayoutOverrideComponent : IComponent
{
    public CustomerState state;
}
