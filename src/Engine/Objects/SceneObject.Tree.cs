namespace Marrowick.Engine;

public sealed partial class SceneObject
{
    private readonly List<SceneObject> m_Children = [];
    private SceneObject? m_Parent;

    public SceneObject? Parent => m_Parent;

    public IReadOnlyList<SceneObject> Children => m_Children;

    /// <summary>Position among the parent's children, or among the scene's roots. The last one is drawn last.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            if (!CanChange())
                return;
            var siblings = Siblings;
            if (!siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    public int AncestorCount => m_Parent is null ? 0 : m_Parent.AncestorCount + 1;

    private List<SceneObject> Siblings => m_Parent is not null ? m_Parent.m_Children : Scene?.RootList ?? [];

    /// <summary>Hangs the object under another one, or makes it a root. Takes effect before the call returns.</summary>
    /// <param name="keepWorld">Keep the placement in the world; otherwise the local values.</param>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (!CanChange() || parent is not null && !parent.CanChange() || ReferenceEquals(parent, m_Parent))
            return;
        if (parent is not null && parent.IsSelfOrBelow(this))
        {
            Log.Error($"{Path} cannot hang below itself.");
            return;
        }

        if (parent is not null && parent.Stage != Stage)
        {
            Log.Error($"{Path} and {parent.Path} do not both live in a scene; use {nameof(Enter)} for a draft.");
            return;
        }

        if (Stage == ObjectStage.Live)
        {
            EnterUnder(parent, keepWorld);
            return;
        }

        Detach();
        if (parent is not null)
            Attach(parent, parent.m_Children.Count);
    }

    /// <summary>Makes a draft live: below the parent, else as a root of the active scene.</summary>
    public void Enter(SceneObject? parent = null, bool keepWorld = false)
    {
        if (Stage != ObjectStage.Draft)
            Log.Error($"{Path} is no draft.");
        else if (CanChange() && (parent is null || parent.CanChange()))
        EnterUnder(parent, keepWorld);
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

    /// <summary>Empties the list of children at once; they end with this frame.</summary>
    public void DetachAndDestroyChildren()
    {
        if (!CanChange())
            return;
        foreach (var child in m_Children.ToArray())
        {
            child.SetParent(null);
            child.Destroy();
        }
    }

    /// <summary>Makes a draft live, or moves a live object. Hooks run when its activity changes.</summary>
    internal void EnterUnder(SceneObject? parent, bool keepWorld)
    {
        var host = parent?.m_Host ?? m_Host ?? Runtime.Host;
        var scene = parent is not null ? parent.Scene : Scene ?? host.Scenes.PlaceForNewRoots;
        var world = keepWorld ? Transform.TakeWorld() : default;
        Detach();
        if (parent is not null)
            Attach(parent, parent.m_Children.Count);
        else
            scene!.RootList.Add(this);
        if (keepWorld)
            Transform.PutWorld(world);
        SetHome(host, scene!);
        RefreshActivity();
    }

    /// <summary>Moves a root into another scene, without touching its activity.</summary>
    internal void MoveToScene(Scene scene)
    {
        Scene?.RootList.Remove(this);
        scene.RootList.Add(this);
        SetHome(Host, scene);
    }

    /// <summary>Makes a draft a root of a scene that is about to come up as a whole.</summary>
    internal void JoinComingScene(EngineHost host, Scene scene)
    {
        scene.RootList.Add(this);
        SetHome(host, scene);
    }

    internal void SealAsTemplate()
    {
        Stage = ObjectStage.Template;
        foreach (var child in m_Children)
            child.SealAsTemplate();
    }

    private void SetHome(EngineHost host, Scene scene)
    {
        if (ReferenceEquals(Scene, scene))
            return;
        m_Host = host;
        Scene = scene;
        Stage = ObjectStage.Live;
        foreach (var child in m_Children)
            child.SetHome(host, scene);
    }

    private void Attach(SceneObject parent, int index)
    {
        m_Parent = parent;
        parent.m_Children.Insert(index, this);
        Transform.PlacementChanged();
    }

    private void Detach()
    {
        Siblings.Remove(this);
        m_Parent = null;
        Transform.PlacementChanged();
    }
}
