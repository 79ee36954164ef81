using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>A pane that can be furnished further, with the component that code will want to reach.</summary>
internal sealed class Pane<T>(Pane pane, T behaviour) : Pane(pane)
    where T : Component
{
    public T Behaviour => behaviour;
}
