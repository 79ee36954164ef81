using System.Runtime.InteropServices;

namespace Marrowick.Engine;

public sealed partial class SceneObject
{
    private bool m_IsActive = true;

    /// <summary>Set once destruction has begun and can no longer be prevented.</summary>
    private bool m_IsEnding;

    /// <summary>The object's own switch. Hooks that a change causes run before it returns.</summary>
    public bool IsActive
    {
        get => m_IsActive;
        set
        {
            if (m_IsActive == value || !CanChange())
                return;
            m_IsActive = value;
            m_Parent?.Transform.ChildrenChanged();
            RefreshActivity();
        }
    }

    /// <summary>True when the object and all its ancestors are active.</summary>
    public bool IsActiveInTree { get; private set; }

    private bool IsInEndingTree => m_IsEnding || m_Parent is not null && m_Parent.IsInEndingTree;

    /// <summary>Destroys the object and its descendants at the end of this frame. Searches no longer find it.</summary>
    public void Destroy()
    {
        if (IsGone || !CanChange())
            return;
        if (Stage == ObjectStage.Live)
            Host.Destroys.Add(this);
        else
            DestroyNow();
    }

    /// <summary>Destroys the object after scaled seconds.</summary>
    public void DestroyAfter(float seconds)
    {
        if (!IsGone && CanChange())
            Host.Destroys.Add(this, seconds);
    }

    /// <summary>Destroys the object and its descendants before the call returns.</summary>
    public void DestroyNow()
    {
        if (!IsGone && CanChange())
            End(this);
    }

    /// <summary>
    /// Destroys several trees together: first every <see cref="Component.Disabled"/>, then every
    /// <see cref="Component.Destroyed"/>, then all references to them equal null. A hook can still save an object by
    /// moving it elsewhere, until that object's own last hook has run.
    /// </summary>
    internal static void End(params ReadOnlySpan<SceneObject> candidates)
    {
        var roots = new List<SceneObject>(candidates.Length);
        foreach (var candidate in candidates)
        {
            if (candidate.m_IsEnding)
                continue;
            candidate.m_IsEnding = true;
            roots.Add(candidate);
        }

        foreach (var root in roots)
        {
            root.SetActivity(false);
            root.TakeDown();
        }

        // Repeated, because a last hook can add a live object to the tree.
        while (ComponentsBelow(roots, static c => c.IsAlive) is { Count: > 0 } ending)
        {
            foreach (var component in ending)
            {
                if (!component.SceneObject.IsInEndingTree)
                    continue;
                // Its ancestors can no longer be saved either: they would keep a destroyed descendant.
                for (var o = component.SceneObject; !o.m_IsEnding; o = o.m_Parent!)
                    o.m_IsEnding = true;
                component.RunDestroyed();
            }
        }

        foreach (var root in roots)
        {
            root.Detach();
            root.Bury();
        }
    }

    /// <summary>Makes drafts the roots of a scene and starts them together.</summary>
    internal static void Fill(Scene scene, IReadOnlyList<SceneObject> drafts)
    {
        foreach (var root in drafts)
        {
            root.Hang(null, scene);
            root.SetScene(scene);
        }
        foreach (var root in drafts)
            root.SetActivity(root.m_IsActive);
        BringUp(drafts);
    }

    private static void BringUp(IReadOnlyList<SceneObject> roots) =>
        Component.BringUp(CollectionsMarshal.AsSpan(ComponentsBelow(roots, static c => c.SceneObject.IsActiveInTree)));

    private void RefreshActivity()
    {
        var active = m_IsActive && !m_IsEnding && Scene is not null && (m_Parent is null || m_Parent.IsActiveInTree);
        if (active == IsActiveInTree || active && Scene!.IsClosed)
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
            child.SetActivity(active && child.m_IsActive && !child.m_IsEnding);
    }

    private void TakeDown()
    {
        foreach (var component in ComponentsBelow([this], static c => c.IsOn))
        {
            if (!component.SceneObject.IsActiveInTree)
                component.SwitchOff();
        }
        Scene?.Host.Routines.StopInactive();
    }

    internal void Bury()
    {
        foreach (var child in m_Children)
            child.Bury();
        foreach (var component in m_Components)
            component.MarkGone();
        MarkGone();
        // Clears its links, so that a reference to one object does not keep the whole tree in memory.
        m_Children.Clear();
        m_Components.Clear();
        m_Parent = null;
        Scene = null;
    }

    /// <summary>Parents before children, siblings in order, components in authored order.</summary>
    private static List<Component> ComponentsBelow(IReadOnlyList<SceneObject> roots, Predicate<Component> fits)
    {
        var found = new List<Component>();
        for (var i = 0; i < roots.Count; i++)
            roots[i].CollectComponents(found, fits);
        return found;
    }

    private void CollectComponents(List<Component> into, Predicate<Component> fits)
    {
        foreach (var component in m_Components)
        {
            if (fits(component))
                into.Add(component);
        }
        foreach (var child in m_Children)
            child.CollectComponents(into, fits);
    }
}
