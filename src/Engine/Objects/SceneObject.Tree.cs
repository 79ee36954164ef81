using System.Runtime.CompilerServices;

namespace Marrowick.Engine;

public sealed partial class SceneObject
{
    private readonly List<SceneObject> m_Children = [];
    private SceneObject? m_Parent;

    public SceneObject? Parent => m_Parent;

    public IReadOnlyList<SceneObject> Children => m_Children;

    internal List<SceneObject> ChildList => m_Children;

    /// <summary>Position among the parent's children, or among the scene's roots. The last one is drawn last.</summary>
    public int SiblingIndex
    {
        get => Math.Max(Siblings?.IndexOf(this) ?? 0, 0);
        set
        {
            if (!CanChange() || Siblings is not { } siblings)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            m_Parent?.Transform.ChildrenChanged();
        }
    }

    public int AncestorCount => m_Parent is null ? 0 : m_Parent.AncestorCount + 1;

    /// <summary>Null for the root of a draft.</summary>
    private List<SceneObject>? Siblings => m_Parent is not null ? m_Parent.m_Children : Scene?.RootList;

    /// <summary>
    /// Moves the object below a parent, or to the root of its scene for null. Takes effect before the call returns.
    /// </summary>
    /// <param name="keepWorld">Keeps position, rotation and scale in the world; otherwise the local values.</param>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (!CanMove() || !CanHangUnder(parent) || ReferenceEquals(parent, m_Parent))
            return;
        if (parent is not null && parent.Stage != Stage)
            Log.Error($"{Path} and {parent.Path} do not both live in a scene; use {nameof(Enter)} for a draft.");
        else
            Place(parent, parent is null ? Scene : parent.Scene, keepWorld);
    }

    /// <summary>Makes a draft live: below the parent, else at the root of the active scene.</summary>
    public void Enter(SceneObject? parent = null, bool keepWorld = false)
    {
        if (!CanChange() || !CanHangUnder(parent))
            return;
        if (Stage == ObjectStage.Draft)
            Place(parent, parent is null ? Runtime.Host.Scenes.PlaceForNewRoots : parent.Scene, keepWorld);
        else
            Log.Error($"{Path} lives in a scene already.");
    }

    public bool IsSelfOrBelow(SceneObject other)
    {
        for (var o = this; o is not null; o = o.m_Parent)
        {
            if (ReferenceEquals(o, other))
                return true;
        }
        return false;
    }

    /// <summary>Removes all children at once, and destroys them at the end of this frame.</summary>
    public void DetachAndDestroyChildren()
    {
        // The children of a parent that is being destroyed go with it, and some may have had their last hook.
        if (!CanChange() || IsInEndingTree)
            return;
        foreach (var child in m_Children.ToArray())
        {
            // Bypasses SetParent: a child that its parent has hidden must not become visible for its last frame.
            child.Hang(null, Scene);
            child.Destroy();
        }
    }

    /// <summary>True when this object comes later in a depth-first walk of the tree.</summary>
    internal bool ComesAfter(SceneObject other)
    {
        var (mine, its) = (this, other);
        var levels = AncestorCount - other.AncestorCount;
        for (var i = 0; i < levels; i++)
            mine = mine.m_Parent!;
        for (var i = 0; i > levels; i--)
            its = its.m_Parent!;
        if (ReferenceEquals(mine, its))
            return levels > 0;
        while (!ReferenceEquals(mine.m_Parent, its.m_Parent))
            (mine, its) = (mine.m_Parent!, its.m_Parent!);
        return mine.SiblingIndex > its.SiblingIndex;
    }

    internal void TellChildrenOfPlacement()
    {
        foreach (var child in m_Children)
            child.Transform.PlacementChanged();
    }

    internal bool CanMove([CallerMemberName] string operation = "")
    {
        if (!CanChange(operation))
            return false;
        if (m_IsEnding)
            Log.Error($"{Path} cannot be moved: it is being destroyed.");
        return !m_IsEnding;
    }

    /// <summary>Moves a root into another scene.</summary>
    internal void MoveTo(Scene scene) => Place(null, scene, keepWorld: false);

    private bool CanHangUnder(SceneObject? parent, [CallerMemberName] string operation = "")
    {
        if (parent is null)
            return true;
        if (!parent.CanChange(operation))
            return false;
        if (!parent.IsSelfOrBelow(this))
            return true;
        Log.Error($"{Path} cannot hang below itself.");
        return false;
    }

    /// <summary>
    /// Places a new object for the first time. Where that is refused, the object counts as destroyed.
    /// </summary>
    private SceneObject PlacedUnder(SceneObject? parent, bool keepWorld, [CallerMemberName] string operation = "")
    {
        if (IsGone)
            return this;
        if (CanHangUnder(parent, operation))
            Enter(parent, keepWorld);
        else
            Bury();
        return this;
    }

    /// <summary>Does all moves within and between trees. Hooks that follow from a move run before it returns.</summary>
    private void Place(SceneObject? parent, Scene? scene, bool keepWorld)
    {
        var world = keepWorld ? Transform.TakeWorld() : default;
        Hang(parent, scene);
        if (keepWorld)
            Transform.PutWorld(world);
        if (scene is null)
            return;
        if (Scene is not null)
            scene.Host.Physics.ForgetOwners();
        SetScene(scene);
        RefreshActivity();
    }

    private void Hang(SceneObject? parent, Scene? scene)
    {
        Detach();
        m_Parent = parent;
        (parent is null ? scene?.RootList : parent.m_Children)?.Add(this);
        m_Parent?.Transform.ChildrenChanged();
        Transform.ParentChanged();
    }

    private void Detach()
    {
        Siblings?.Remove(this);
        m_Parent?.Transform.ChildrenChanged();
        m_Parent = null;
    }

    private void SetScene(Scene scene)
    {
        if (ReferenceEquals(Scene, scene))
            return;
        Scene = scene;
        foreach (var child in m_Children)
            child.SetScene(scene);
    }
}
