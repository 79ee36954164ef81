using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Hands waiting supplies to its containers, one by one.</summary>
public sealed class SupplyQueueComponent : IComponent
{
    public int[] containerIds = [];
    public Queue<int> pendingIds = [];

    /// <summary>Seconds.</summary>
    public float delayBetweenSpawns = 1f / 6;
}
