using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Something lies here to be collected.</summary>
public sealed class LootableComponent : IComponent
{
    public bool isSpawning;
}
