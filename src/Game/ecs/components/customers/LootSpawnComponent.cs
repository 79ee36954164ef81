using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where a station's pile is put.</summary>
public sealed class LootSpawnComponent : Cloneable, IComponent
{
    public int locationId = -1;
}
