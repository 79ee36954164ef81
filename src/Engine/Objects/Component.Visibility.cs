namespace Marrowick.Engine;

public abstract partial class Component
{
    private bool m_IsVisible;

    /// <summary>A renderer on the same object has come into view of a camera.</summary>
    protected internal virtual void BecameVisible() { }

    /// <summary>No camera sees a renderer of this object any more, or the object was disabled.</summary>
    protected internal virtual void BecameInvisible() { }

    /// <summary>Calls the two hooks above when visibility has changed.</summary>
    internal void FollowVisibility()
    {
        var isVisible = false;
        foreach (var component in SceneObject.ComponentList)
            isVisible |= IsOn && component is Renderer { IsVisible: true };
        if (m_IsVisible == isVisible)
            return;
        m_IsVisible = isVisible;
        if (isVisible)
            BecameVisible();
        else
            BecameInvisible();
    }
}
