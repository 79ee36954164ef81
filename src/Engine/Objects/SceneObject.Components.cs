namespace Marrowick.Engine;

public sealed partial class SceneObject
{
    private readonly List<Component> m_Components = [];

    /// <summary>In authored order; the transform is first.</summary>
    public IReadOnlyList<Component> Components => m_Components;

    internal List<Component> ComponentList => m_Components;

    /// <summary>Its enabled sorting group. Stored, since each renderer looks for one in each frame.</summary>
    internal SortingGroup? SortingGroup { get; set; }

    /// <summary>
    /// On an active object the component's first two hooks run before the call returns. On a destroyed object or a
    /// template the result counts as destroyed.
    /// </summary>
    public T AddComponent<T>() where T : Component, new()
    {
        var component = new T();
        Adopt(component);
        return component;
    }

    public Component AddComponent(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Adopt(component);
        return component;
    }

    public T? GetComponent<T>() where T : class
    {
        if (!CanUse())
            return null;
        foreach (var component in m_Components)
        {
            if (component is T found && !component.IsDoomed)
                return found;
        }
        return null;
    }

    /// <summary>Finds the first component whose class, or a base class of it, has this name.</summary>
    public Component? GetComponent(string className)
    {
        if (!CanUse())
            return null;
        foreach (var component in m_Components)
        {
            if (component.IsDoomed)
                continue;
            for (var type = component.GetType(); type != typeof(Component); type = type!.BaseType)
            {
                if (type!.Name == className)
                    return component;
            }
        }
        return null;
    }

    public List<T> GetComponents<T>() where T : class
    {
        var found = new List<T>();
        if (CanUse())
            CollectOwn(found);
        return found;
    }

    /// <summary>Finds the first component of a type on the object itself or a descendant, depth first.</summary>
    public T? FindBelow<T>(bool withInactive = false) where T : class
    {
        if (!CanUse() || !withInactive && !IsActiveInTree)
            return null;
        if (GetComponent<T>() is { } own)
            return own;
        foreach (var child in m_Children)
        {
            if (!child.IsDoomed && child.FindBelow<T>(withInactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Finds all components of a type on the object itself and its descendants, depth first.</summary>
    public List<T> FindAllBelow<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        if (CanUse())
            CollectBelow(found, withInactive);
        return found;
    }

    /// <summary>Adds what it finds to a list, which searches in every frame can use again.</summary>
    public void FindAllBelow<T>(List<T> found) where T : class
    {
        if (CanUse())
            CollectBelow(found, withInactive: false);
    }

    /// <summary>Finds the nearest component of a type on the object itself or an ancestor.</summary>
    public T? FindAbove<T>() where T : class
    {
        if (!CanUse())
            return null;
        for (var o = this; o is not null; o = o.m_Parent)
        {
            if (o.GetComponent<T>() is { } found)
                return found;
        }
        return null;
    }

    public List<T> FindAllAbove<T>() where T : class
    {
        var found = new List<T>();
        if (!CanUse())
            return found;
        for (var o = this; o is not null; o = o.m_Parent)
            o.CollectOwn(found);
        return found;
    }

    /// <summary>Finds a descendant by a path of names, such as "Button/Label".</summary>
    public SceneObject? FindChild(string path)
    {
        if (!CanUse())
            return null;
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in m_Children)
        {
            if (child.IsDoomed || child.m_Name != name)
                continue;
            var found = slash < 0 ? child : child.FindChild(path[(slash + 1)..]);
            if (found is not null)
                return found;
        }
        return null;
    }

    internal void CollectBelow<T>(List<T> into, bool withInactive) where T : class
    {
        if (!withInactive && !IsActiveInTree)
            return;
        CollectOwn(into);
        foreach (var child in m_Children)
        {
            if (!child.IsDoomed)
                child.CollectBelow(into, withInactive);
        }
    }

    /// <summary>Finds the first active match, this object or a descendant, depth first.</summary>
    internal SceneObject? FirstActive(Func<SceneObject, string, bool> fits, string text)
    {
        if (!IsActiveInTree || IsDoomed)
            return null;
        if (fits(this, text))
            return this;
        foreach (var child in m_Children)
        {
            if (child.FirstActive(fits, text) is { } found)
                return found;
        }
        return null;
    }

    internal void Forget(Component component) => m_Components.Remove(component);

    private void CollectOwn<T>(List<T> into) where T : class
    {
        foreach (var component in m_Components)
        {
            if (component is T found && !component.IsDoomed)
                into.Add(found);
        }
    }

    internal void Adopt(Component component)
    {
        component.SceneObject = this;
        if (!CanChange(nameof(AddComponent)))
        {
            component.MarkGone();
            return;
        }
        if (component.NeedsRectangle && Transform is not CanvasTransform)
        {
            Log.Error($"{component} needs an object that is placed by a {nameof(CanvasTransform)}.");
            component.MarkGone();
            return;
        }
        m_Components.Add(component);
        if (IsActiveInTree && !Scene!.IsClosed)
            Component.BringUp(component);
    }
}
