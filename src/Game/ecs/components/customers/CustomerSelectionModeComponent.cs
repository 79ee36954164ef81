using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Active while a boost waits for the player to choose a guest.</summary>
[Unique]
public sealed class CustomerSelectionModeComponent : IComponent
{
    public int sourceId = -1;
    public BoostEffect[] effects = [];
}
