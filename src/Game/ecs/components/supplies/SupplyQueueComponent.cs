using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Moves queued supplies into its containers one at a time.</summary>
public sealed class SupplyQueueComponent : IComponent
{
    public int[] containerIds = [];
    public Queue<int> pendingIds = [];

    /// <summary>Seconds.</summary>
    public float delayBetweenSpawns = 1f / 6;
}
