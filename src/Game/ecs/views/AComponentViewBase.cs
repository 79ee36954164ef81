using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Base class of views, which create an entity for their scene object and destroy it with the object.
/// </summary>
public abstract class AComponentViewBase : Component
{
    /// <summary>Whether entities of direct child objects become children of this one.</summary>
    [Authored] internal bool m_HasChildren = true;

    private GameEntity? m_SetUpFor;

    /// <summary>True if the object's current entity is set up. Pooled objects get a new entity each time.</summary>
    public bool HasSetup => m_SetUpFor is { isEnabled: true } && m_SetUpFor == LinkedEntity;

    public bool HasChildren
    {
        get => m_HasChildren;
        set => m_HasChildren = value;
    }

    /// <summary>Created on first access.</summary>
    public GameEntity Entity => GameEntityLink.LinkEntity(SceneObject);

    public GameEntity? LinkedEntity => GameEntityLink.GetLinkedEntity(SceneObject);

    /// <summary>Descends through objects whose views have children.</summary>
    public static void SetupRecursively(SceneObject gameObject)
    {
        var hasChildren = false;
        foreach (var view in gameObject.GetComponents<AComponentViewBase>())
        {
            view.Setup();
            hasChildren |= view.m_HasChildren;
        }
        for (var i = 0; hasChildren && i < gameObject.Children.Count; i++)
            SetupRecursively(gameObject.Children[i]);
    }

    public static void SetupParents(SceneObject gameObject)
    {
        foreach (var view in gameObject.FindAllAbove<AComponentViewBase>())
            view.Setup();
    }

    public virtual void Setup()
    {
        if (HasSetup)
            return;
        m_SetUpFor = Entity;
        AddChildrenToNode();
    }

    /// <summary>The view stays torn down, even when re-enabled, until it is set up again.</summary>
    public virtual void TearDown() => m_SetUpFor = null;

    public void AddChildrenToNode()
    {
        if (m_HasChildren)
            Adopt(SceneObject.Children.Where(static child => child.GetComponent<AComponentViewBase>() != null));
    }

    protected override void Started() => Setup();

    protected override void Disabled() => TearDown();

    protected override void Destroyed() => EndEntities(SceneObject);

    /// <summary>Includes inactive views, which receive no callback when they are destroyed.</summary>
    private static void EndEntities(SceneObject gameObject)
    {
        for (var i = 0; i < gameObject.Children.Count; i++)
        {
            if (!gameObject.Children[i].IsActiveInTree)
                EndEntities(gameObject.Children[i]);
        }
        if (GameEntityLink.GetLinkedEntity(gameObject) is { } entity)
            EntityGameObjectUtils.Release(entity);
    }

    /// <summary>Makes the entities of these objects children of this one.</summary>
    private protected void Adopt(IEnumerable<SceneObject?> objects)
    {
        var parent = Entity;
        var children = ListPool<GameEntity>.SharedInstance.Take();
        foreach (var child in objects)
        {
            if (child != null)
                children.Add(GameEntityLink.LinkEntity(child));
        }
        if (children.Count > 0)
            GameNodeUtils.Add(parent, children, Contexts.sharedInstance.game);
        ListPool<GameEntity>.SharedInstance.Return(children);
    }
}
