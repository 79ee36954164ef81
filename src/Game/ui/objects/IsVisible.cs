using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Visibility of an object, as defined by a function or else by its active state.</summary>
public class IsVisible : Component
{
    private Func<bool>? m_IsVisibleDelegate;

    public void SetIsVisibleDelegate(Func<bool>? isVisibleDelegate) => m_IsVisibleDelegate = isVisibleDelegate;

    public virtual bool GetIsVisible() => m_IsVisibleDelegate?.Invoke() ?? SceneObject.IsActiveInTree;
}
