using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A boost waits for the player to point at a guest.</summary>
[Unique]
public sealed class CustomerSelectionModeComponent : IComponent
{
    public int sourceId = -1;
    public BoostEffect[] effects = [];
}
