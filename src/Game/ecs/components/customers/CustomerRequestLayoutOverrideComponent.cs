using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The bubble looks as in this state, whatever the party's own is.</summary>
public sealed class CustomerRequestLayoutOverrideComponent : IComponent
{
    public CustomerState state;
}
