using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Whether something counts as visible: by a function, or else by its object.</summary>
public class IsVisible : Component
{
    private Func<bool>? m_IsVisibleDelegate;

    public void SetIsVisibleDelegate(Func<bool>? isVisibleDelegate) => m_IsVisibleDelegate = isVisibleDelegate;

    public virtual bool GetIsVisible() => m_IsVisibleDelegate?.Invoke() ?? SceneObject.IsActiveInTree;
}
