using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Position of the loot pile at a station.</summary>
public sealed class LootSpawnComponent : Cloneable, IComponent
{
    public int locationId = -1;
}
