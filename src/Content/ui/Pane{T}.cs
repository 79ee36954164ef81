using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Pane with the component that code accesses.</summary>
internal sealed class Pane<T>(Pane pane, T behaviour) : Pane(pane)
    where T : Component
{
    public T Behaviour => behaviour;
}
