namespace Marrowick.Engine;

public abstract partial class Component
{
    private bool m_IsVisible;

    /// <summary>A renderer on the same object has come into the view of a camera.</summary>
    protected internal virtual void BecameVisible() { }

    /// <summary>No camera has any of them in view any more, or the object was switched off.</summary>
    protected internal virtual void BecameInvisible() { }

    /// <summary>Tells whether that has changed.</summary>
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
