using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Any)]
public sealed class CustomerVisitedComponent : IComponent
{
    /// <summary>False when the party goes.</summary>
    public bool arriving;

    public override string ToString() => arriving ? "CustomerVisited(arriving)" : "CustomerVisited(leaving)";
}
