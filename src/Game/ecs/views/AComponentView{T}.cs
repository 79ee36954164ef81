using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Adds one authored component to the entity of its scene object: a copy if it is <see cref="Cloneable"/>, otherwise
/// the instance itself.
/// </summary>
public abstract class AComponentView<T> : AComponentViewBase where T : class, IComponent, new()
{
    private static readonly int s_ComponentIndex = Array.IndexOf(GameComponentsLookup.componentTypes, typeof(T));

    [Authored] internal T m_Component = new();
    [Authored] internal bool m_ReplaceComponentDuringSetupEnabled = true;

    public T Component => m_Component;

    /// <summary>Resets the entity's component to the authored one, if its object has such a view.</summary>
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

    /// <summary>Fills in values that cannot be authored, such as ids, before the component is added.</summary>
    protected virtual void Complete() { }
}
