using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Number of check marks shown.</summary>
public sealed class CheckedCountInQueueUIComponent : IComponent
{
    public int checkedCountInQueue;
}
