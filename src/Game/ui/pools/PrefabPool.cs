using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pool of copies of one template. Keeps no idle copies until its <see cref="Pool"/> has a capacity.</summary>
public partial class PrefabPool
{
    private static readonly Vector3 s_OffscreenPosition = new(20000, 20000, 0);

    private Scene? m_InstantiateInScene;
    private SceneObject? m_InstantiateWithParent;
    private Vector3 m_InstantiationPosition;
    private bool m_InstantiateWithPosition;
    private bool m_PositionWasSet;

    /// <param name="putOffscreen">Moves idle clones off-screen instead of deactivating them.</param>
    public PrefabPool(bool putOffscreen = false)
    {
        Pool = new ObjectPool<SceneObject>
        {
            Generator = Clone,
            OnDestroy = static clone => clone.Destroy(),
            BeforePut = putOffscreen ? PositionOffscreen : Deactivate,
        };
    }

    /// <param name="customDeactivate">Replaces the default handling of returned clones.</param>
    public PrefabPool(Action<SceneObject> customDeactivate) : this() => Pool.BeforePut = customDeactivate;

    /// <summary>Raised when any pool has created a clone.</summary>
    [PerGame]
    public static partial event Action<SceneObject> OnClone;

    /// <summary>Raised when any pool hands out a clone.</summary>
    [PerGame]
    public static partial event Action<SceneObject> OnGet;

    /// <summary>Raised when a clone is returned to any pool that deactivates its clones.</summary>
    [PerGame]
    public static partial event Action<SceneObject> BeforePut;

    public ObjectPool<SceneObject> Pool { get; }

    public AssetPath Path { get; }

    /// <summary>Template for new clones.</summary>
    public SceneObject? Prefab { get; set; }

    /// <summary>Whether idle clones survive scene changes.</summary>
    public bool DontDestroyOnLoad { get; set; }

    /// <summary>Scene for new and active clones while it is loaded.</summary>
    public Scene? InstantiateInScene
    {
        set => m_InstantiateInScene = value;
    }

    public SceneObject? InstantiateWithParent
    {
        set => m_InstantiateWithParent = value;
    }

    public bool WillMoveToScene => m_InstantiateInScene is { IsLoaded: true };

    public SceneObject? Get()
    {
        m_InstantiateWithPosition = false;
        return Take();
    }

    public SceneObject? Get(Vector3 worldPosition)
    {
        m_InstantiationPosition = worldPosition;
        m_InstantiateWithPosition = true;
        m_PositionWasSet = false;
        var clone = Take();
        if (clone != null && !m_PositionWasSet)
            clone.Transform.Position = worldPosition;
        return clone;
    }

    public void Put(SceneObject clone) => Pool.Put(clone);

    /// <summary>Destroys all idle clones. The pool can be reused with a new template and capacity.</summary>
    public void TearDown()
    {
        Pool.TearDown();
        Prefab = null;
    }

    public override string ToString() => $"PrefabPool({Path.GetDisplayName()})";

    private SceneObject? Take()
    {
        var clone = Pool.Get();
        // Clones that were destroyed with their scene are skipped; when none is left, the pool creates a new one.
        while (clone == null)
            clone = Pool.Get();
        if (WillMoveToScene)
            Runtime.Scenes.Move(clone, m_InstantiateInScene!);
        else if (DontDestroyOnLoad && Runtime.Scenes.Active is { } active)
            Runtime.Scenes.Move(clone, active);
        clone.IsActive = true;
        InvokeUtils.ProtectedInvoke(OnGetListeners, clone);
        return clone;
    }

    private SceneObject Clone()
    {
        if (Prefab == null)
            throw new InvalidOperationException($"{this} has no template.");
        var clone = m_InstantiateWithParent == null ? Prefab.Copy() : CloneBelow(m_InstantiateWithParent, Prefab);
        if (DontDestroyOnLoad)
            Runtime.Scenes.MakeSurvivor(clone);
        else if (WillMoveToScene)
            Runtime.Scenes.Move(clone, m_InstantiateInScene!);
        Runtime.Drawing.PrepareFigures(clone);
        InvokeUtils.ProtectedInvoke(OnCloneListeners, clone);
        return clone;
    }

    private SceneObject CloneBelow(SceneObject parent, SceneObject template)
    {
        var clone = template.CopyUnder(parent);
        if (!m_InstantiateWithPosition)
            return clone;
        m_PositionWasSet = true;
        clone.Transform.Position = m_InstantiationPosition;
        clone.Transform.Angles = Vector3.Zero;
        return clone;
    }

    private void Deactivate(SceneObject clone)
    {
        InvokeUtils.ProtectedInvoke(BeforePutListeners, clone);
        clone.IsActive = false;
        clone.SetParent(null, keepWorld: false);
        if (Prefab != null)
            clone.Transform.CopyFrom(Prefab.Transform);
        if (DontDestroyOnLoad)
            Runtime.Scenes.MakeSurvivor(clone);
    }

    private static void PositionOffscreen(SceneObject clone) => clone.Transform.Position = s_OffscreenPosition;
}
