using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks an entity with loot to collect.</summary>
public sealed class LootableComponent : IComponent
{
    public bool isSpawning;
}
