using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Never lets its cooking station stand empty.</summary>
[PlainView]
public sealed class EmptyStationSupplySpawnerComponent : IComponent
{
    public int supplyIdToSpawn;
    public GameEntity? processingSlotEntity;
}
