using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Refills a cooking station whenever it is empty.</summary>
[PlainView]
public sealed class EmptyStationSupplySpawnerComponent : IComponent
{
    public int supplyIdToSpawn;
    public GameEntity? processingSlotEntity;
}
