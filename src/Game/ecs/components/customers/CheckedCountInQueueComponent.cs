using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Number of check marks on a tapped target, one for each tap that is still queued.</summary>
public sealed class CheckedCountInQueueComponent : IComponent
{
    public int checkedCountInQueue;
}
