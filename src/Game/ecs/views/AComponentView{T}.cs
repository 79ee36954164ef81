using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Brings one authored component to the entity of its scene object: a copy of one that is <see cref="Cloneable"/>, any
/// other itself.
/// </summary>
public abstract class AComponentView<T> : AComponentViewBase where T : class, IComponent, new()
{
    private static readonly int s_ComponentIndex = Array.IndexOf(GameComponentsLookup.componentTypes, typeof(T));

    [Authored] internal T m_Component = new();
    [Authored] internal bool m_ReplaceComponentDuringSetupEnabled = true;

    public T Component => m_Component;

    /// <summary>Gives the entity its authored component once more, if its object has such a view.</summary>
    public static void TryReplaceComponent(GameEntity entity)
    {
        var view = GameEntityLink.GetLinkedMonoBehaviour<AComponentView<T>>(entity);
        if (view != null)
            view.ReplaceComponent();
    }

    public override void Setup()
    {
        if (!IsEnabled || HasSetup)
            return;
        base.Setup();
        Complete();
        if (m_ReplaceComponentDuringSetupEnabled)
            ReplaceComponent();
    }

    public void ReplaceComponent() =>
        Entity.ReplaceComponent(
            s_ComponentIndex, m_Component is Cloneable original ? (T)original.Clone() : m_Component);

    /// <summary>Fills in what cannot be authored, such as ids, before the entity gets the component.</summary>
    protected virtual void Complete() { }
}
