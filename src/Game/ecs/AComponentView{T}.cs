using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brings one authored component to the entity of its scene object.</summary>
public abstract class AComponentView<T> : AComponentViewBase where T : Cloneable
{
    [Authored] private protected T? m_Component;

    public T? Component => m_Component;
}
