using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Any)]
public sealed class CustomerVisitedComponent : IComponent
{
    /// <summary>True when the party arrives, false when it leaves.</summary>
    public bool arriving;

    public override string ToString() => arriving ? "CustomerVisited(arriving)" : "CustomerVisited(leaving)";
}
