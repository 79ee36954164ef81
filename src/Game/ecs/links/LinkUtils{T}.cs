using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// One-to-one links between scene objects and entities. <see cref="ViewComponent"/> leads from the entity to the
/// object.
/// </summary>
public abstract class LinkUtils<T> where T : Entity, IViewEntity, IIdEntity, new()
{
    /// <summary>Contains destroyed objects until they are unlinked.</summary>
    private static LinkedEntities Links => GameState.Of<LinkedEntities>();

    public static T? GetLinkedEntity(SceneObject? gameObject) =>
        gameObject == null ? null : Links.GetValueOrDefault(gameObject);

    public static SceneObject? GetLinkedGameObject(T? entity) =>
        entity is { hasView: true } ? entity.view.gameObject : null;

    public static SceneObject? GetViewObject(T? entity) => GetLinkedGameObject(entity);

    public static bool HasViewObject(T? entity) => GetLinkedGameObject(entity) != null;

    public static Transform? GetLinkedTransform(T? entity)
    {
        var gameObject = GetLinkedGameObject(entity);
        return gameObject == null ? null : gameObject.Transform;
    }

    /// <summary>Skips entities without an object.</summary>
    public static Transform[] GetLinkedTransforms(IEnumerable<T> entities) =>
        [.. entities.Where(HasViewObject).Select(entity => GetLinkedTransform(entity)!)];

    public static TComponent? GetLinkedMonoBehaviour<TComponent>(T? entity) where TComponent : class
    {
        var gameObject = GetLinkedGameObject(entity);
        return gameObject == null ? null : gameObject.GetComponent<TComponent>();
    }

    /// <param name="specific">
    /// Replaces the object's current entity. When null, the current entity is kept or a new one is created.
    /// </param>
    public static T? LinkEntity(Context<T> context, SceneObject? gameObject, T? specific = null)
    {
        if (gameObject == null)
            return specific;
        var linked = GetLinkedEntity(gameObject);
        if (linked is { isEnabled: true } && (specific is null || specific == linked))
            return linked;
        UnlinkEntity(gameObject);
        var entity = specific ?? context.CreateEntity();
        Bridge(entity, gameObject);
        return entity;
    }

    /// <summary>
    /// Links the entity to another object. Destroying the previous object no longer destroys the entity.
    /// </summary>
    public static void Bridge(T entity, SceneObject gameObject)
    {
        if (!entity.isEnabled)
        {
            UnlinkEntity(gameObject);
            return;
        }
        Links[gameObject] = entity;
        var former = GetLinkedGameObject(entity);
        if (ReferenceEquals(former, gameObject))
            return;
        if (Names(former, entity))
            Links.Remove(former!);
        entity.ReplaceView(gameObject);
    }

    public static void UnlinkEntity(SceneObject gameObject)
    {
        if (Links.Remove(gameObject, out var entity) && ReferenceEquals(GetLinkedGameObject(entity), gameObject))
            entity.RemoveView();
    }

    /// <returns>The previous object.</returns>
    public static SceneObject? UnlinkObject(T entity)
    {
        var gameObject = GetLinkedGameObject(entity);
        if (Names(gameObject, entity))
            UnlinkEntity(gameObject!);
        return gameObject;
    }

    public static void TryUnlinkEach(IEnumerable<SceneObject?>? gameObjects)
    {
        foreach (var gameObject in gameObjects ?? [])
        {
            if (gameObject != null)
                UnlinkEntity(gameObject);
        }
    }

    public static void UnlinkAll()
    {
        TryUnlinkEach(Links.Keys.ToArray());
        Links.Clear();
    }

    /// <summary>Destroys entities whose scene object no longer exists.</summary>
    public static void PurgeOrphanedEntities()
    {
        foreach (var (gameObject, entity) in Links.Where(link => !HasViewObject(link.Value)).ToArray())
        {
            DebugUtils.LogError($"PurgeOrphanedEntities: Expected view was defined. Destroying entity={entity}");
            Destroy(entity);
            Links.Remove(gameObject);
        }
    }

    public static void Destroy(T? entity) => entity?.Destroy();

    /// <summary>Creates entities for objects without one. Returns -1 for a missing object.</summary>
    public static int[] GetEntityIds(SceneObject?[] gameObjects, Context<T> context) =>
        Array.ConvertAll(gameObjects, gameObject => IdOf(LinkEntity(context, gameObject)));

    private static int IdOf(T? entity)
    {
        if (entity is null)
            DebugUtils.LogError("LinkUtils.GetEntityIds: Entity does not implement an ID. ");
        return entity?.id.value ?? -1;
    }

    /// <summary>Works for a destroyed object, too.</summary>
    private static bool Names(SceneObject? gameObject, T entity) =>
        !ReferenceEquals(gameObject, null) && Links.GetValueOrDefault(gameObject) == entity;

    private sealed class LinkedEntities : Dictionary<SceneObject, T>;
}
