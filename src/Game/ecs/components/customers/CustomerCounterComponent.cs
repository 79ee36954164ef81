using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Data of the guest counter in the HUD.</summary>
[Unique]
public sealed class CustomerCounterComponent : IComponent
{
    public int value;
}
