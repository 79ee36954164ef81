using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The side of an entity that stands in the scene. It gives its object an entity, and ends it with the object.
/// </summary>
public abstract class AComponentViewBase : Component
{
    /// <summary>The entities of the objects right below become children of this one.</summary>
    [Authored] internal bool m_HasChildren = true;

    private GameEntity? m_SetUpFor;

    /// <summary>For the entity that its object has now: out of a pool, the same object serves many.</summary>
    public bool HasSetup => m_SetUpFor is { isEnabled: true } && m_SetUpFor == LinkedEntity;

    public bool HasChildren
    {
        get => m_HasChildren;
        set => m_HasChildren = value;
    }

    /// <summary>It is made when there is none yet.</summary>
    public GameEntity Entity => GameEntityLink.LinkEntity(SceneObject);

    public GameEntity? LinkedEntity => GameEntityLink.GetLinkedEntity(SceneObject);

    /// <summary>Goes down as far as objects have views with children.</summary>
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

    /// <summary>It stays so, also when it is switched on again, until somebody sets it up.</summary>
    public virtual void TearDown() => m_SetUpFor = null;

    public void AddChildrenToNode()
    {
        if (m_HasChildren)
            Adopt(SceneObject.Children.Where(static child => child.GetComponent<AComponentViewBase>() != null));
    }

    protected override void Started() => Setup();

    protected override void Disabled() => TearDown();

    protected override void Destroyed() => EndEntities(SceneObject);

    /// <summary>Views that were never switched on hear nothing of their end, so this goes down to them.</summary>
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

    /// <summary>Makes the entities of these objects children of its own.</summary>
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
