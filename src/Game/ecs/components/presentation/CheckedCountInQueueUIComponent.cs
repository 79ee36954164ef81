using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The number of check marks that are drawn.</summary>
public sealed class CheckedCountInQueueUIComponent : IComponent
{
    public int checkedCountInQueue;
}
