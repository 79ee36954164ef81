using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The side of an entity that stands in the scene.</summary>
public abstract class AComponentViewBase : Component
{
    [Authored] private protected bool m_HasChildren = true;

    public bool HasSetup { get; protected set; }

    public bool HasChildren => m_HasChildren;

    public virtual void Setup() => HasSetup = true;

    public virtual void TearDown() => HasSetup = false;

    protected override void Started() => Setup();

    protected override void Disabled() => TearDown();
}
