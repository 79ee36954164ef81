using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Operations that apply to an entity and its scene object together.</summary>
public static class EntityGameObjectUtils
{
    private static GameContext Context => Contexts.sharedInstance.game;

    public static void SetActive(GameEntity? entity, bool active) =>
        SceneNodeView.SetActive(GameEntityLink.GetLinkedGameObject(entity), active);

    public static bool IsObjectActive(GameEntity? entity)
    {
        var gameObject = GameEntityLink.GetLinkedGameObject(entity);
        return gameObject != null && gameObject.IsActiveInTree;
    }

    /// <summary>Adds the child both in the entity tree and in the scene. It keeps its local transform.</summary>
    public static void AddChild(GameEntity? parent, GameEntity? child, GameContext context, bool isResetPosition = true)
    {
        GameNodeUtils.Add(parent, child, context);
        var (above, below) = (GameEntityLink.GetLinkedGameObject(parent), GameEntityLink.GetLinkedGameObject(child));
        if (above == null || below == null)
            return;
        if (isResetPosition)
            below.Transform.LocalPosition = Vector3.Zero;
        SceneNodeView.AddChild(above, below, worldPositionStays: false);
    }

    /// <summary>Keeps the child's size in the world.</summary>
    public static void AddChildAtInverseScale(
        GameEntity? parentEntity, GameEntity? childEntity, Transform childTransform, GameContext context)
    {
        var before = childTransform.Scale;
        AddChild(parentEntity, childEntity, context, isResetPosition: true);
        var now = childTransform.Scale;
        childTransform.LocalScale *=
            new Vector3(Ratio(before.X, now.X), Ratio(before.Y, now.Y), Ratio(before.Z, now.Z));

        static float Ratio(float a, float b) => b == 0 ? 1 : a / b;
    }

    /// <summary>Gives an object the name of another one, also for tutorials, which refer to objects by name.</summary>
    public static void ReplaceObjectName(GameEntity namedEntity, GameEntity entityToName, string? prefix = null)
    {
        var named = GameEntityLink.GetLinkedGameObject(namedEntity);
        var renamed = GameEntityLink.GetLinkedGameObject(entityToName);
        if (named == null || renamed == null)
            return;
        var tutorials = TutorialManager.Instance;
        var wasRegistered = tutorials.GetRegisteredObjectByName(renamed.Name) == renamed;
        if (wasRegistered)
            tutorials.UnregisterObject(entityToName);
        renamed.Name = prefix + named.Name;
        if (wasRegistered)
            tutorials.RegisterObject(entityToName);
    }

    public static void ApplyTransformToLootSpawnTransform(GameEntity parentEntity, GameEntity childEntity)
    {
        var child = GameEntityLink.GetLinkedTransform(childEntity);
        if (child == null || !parentEntity.hasLootSpawnTransform || !GameEntityLink.HasViewObject(parentEntity))
            return;
        var given = parentEntity.lootSpawnTransform;
        var own = given.isOffsetValues ? 1 : 0;
        child.LocalPosition = child.LocalPosition * own + given.localPosition;
        child.LocalAngles = child.LocalAngles * own + given.localRotation;
        child.LocalScale = child.LocalScale * own + given.localScale;
    }

    /// <summary>Removes the entity from its container, its parent and its scene object.</summary>
    /// <returns>The scene object.</returns>
    public static SceneObject? Unlink(GameEntity entity)
    {
        ContainerUtils.Remove(entity, Context);
        GameNodeUtils.Remove(entity, Context, setParentNone: true);
        if (entity.hasSprite)
            entity.RemoveSprite();
        return GameEntityLink.UnlinkObject(entity);
    }

    /// <summary>Destroys the entity but keeps its scene object.</summary>
    public static void Release(GameEntity entity)
    {
        Unlink(entity);
        entity.Destroy();
    }

    /// <summary>Releases the entity and all its descendants.</summary>
    public static void TearDown(GameEntity entity) => GameNodeUtils.VisitBottomUp(entity, Context, Release);
}
