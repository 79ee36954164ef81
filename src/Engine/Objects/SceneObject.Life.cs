namespace Marrowick.Engine;

public sealed partial class SceneObject
{
    private bool m_IsActive = true;
    private bool m_IsDying;

    /// <summary>The object's own switch. Hooks that follow from a change run before the call returns.</summary>
    public bool IsActive
    {
        get => m_IsActive;
        set
        {
            if (m_IsActive == value || !CanChange())
                return;
            m_IsActive = value;
            RefreshActivity();
        }
    }

    /// <summary>True when the object and everything above it are switched on.</summary>
    public bool IsActiveInTree { get; private set; }

    internal bool IsDoomed { get; set; }

    /// <summary>Ends the object and all below it at the end of this frame. Searches no longer find it.</summary>
    public void Destroy()
    {
        if (!IsGone && CanChange())
            Host.Destroys.Add(this);
    }

    /// <summary>Ends the object after scaled seconds.</summary>
    public void DestroyAfter(float seconds)
    {
        if (!IsGone && CanChange())
            Host.Destroys.Add(this, seconds);
    }

    /// <summary>Ends the object and all below it before the call returns.</summary>
    public void DestroyNow()
    {
        if (IsGone || m_IsDying || !CanChange())
            return;
        m_IsDying = true;
        var wasActive = IsActiveInTree;
        SetActivity(false);
        if (wasActive)
            TakeDown();
        foreach (var component in ComponentsBelow())
            component.RunDestroyed();
        Detach();
        Bury();
    }

    /// <summary>
    /// Brings trees up as one: first every <see cref="Component.Created"/>, then every <see cref="Component.Enabled"/>,
    /// parents before children. What is switched off during the first pass is left out of the second.
    /// </summary>
    internal static void BringUp(IEnumerable<SceneObject> roots)
    {
        var components = new List<Component>();
        foreach (var root in roots)
            root.CollectComponents(components, activeOnly: true);

        foreach (var component in components)
            component.AwaitsEnable = true;
        foreach (var component in components)
        {
            if (!component.IsGone && !component.CreatedRan && component.SceneObject.IsActiveInTree)
                component.RunCreated();
        }
        foreach (var component in components)
        {
            component.AwaitsEnable = false;
            if (!component.IsGone && component.IsEnabled && component.SceneObject.IsActiveInTree)
                component.SwitchOn();
        }
    }

    /// <summary>Lets the roots of a scene that has just been filled count as active, without a hook yet.</summary>
    internal void PrepareActivity() => SetActivity(m_IsActive);

    private void RefreshActivity()
    {
        var active = m_IsActive && Stage == ObjectStage.Live && !Host.IsClosing
            && (m_Parent is null || m_Parent.IsActiveInTree);
        if (active == IsActiveInTree)
            return;
        SetActivity(active);
        if (active)
            BringUp([this]);
        else
            TakeDown();
    }

    private void SetActivity(bool active)
    {
        IsActiveInTree = active;
        foreach (var child in m_Children)
            child.SetActivity(active && child.m_IsActive);
    }

    private void TakeDown()
    {
        foreach (var component in ComponentsBelow())
        {
            if (component.SceneObject.IsActiveInTree)
                continue;
            component.SwitchOff();
            Host.Routines.StopAllOf(component);
        }
    }

    internal void Bury()
    {
        foreach (var child in m_Children)
            child.Bury();
        foreach (var component in m_Components)
            component.MarkGone();
        MarkGone();
    }

    private List<Component> ComponentsBelow()
    {
        var components = new List<Component>();
        CollectComponents(components, activeOnly: false);
        return components;
    }

    private void CollectComponents(List<Component> into, bool activeOnly)
    {
        if (activeOnly && !IsActiveInTree)
            return;
        into.AddRange(m_Components);
        foreach (var child in m_Children)
            child.CollectComponents(into, activeOnly);
    }
}
