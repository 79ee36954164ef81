using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What is done to an entity and to its scene object at once.</summary>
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

    /// <summary>In the tree of entities and in the scene. The child keeps its local values.</summary>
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

    /// <summary>The child stays as large as it looked.</summary>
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

    /// <summary>Tutorials, which point at things by name, learn of the new one.</summary>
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

    /// <summary>Takes the entity out of its container and its tree, and from its object.</summary>
    /// <returns>That object.</returns>
    public static SceneObject? Unlink(GameEntity entity)
    {
        ContainerUtils.Remove(entity, Context);
        GameNodeUtils.Remove(entity, Context, setParentNone: true);
        if (entity.hasSprite)
            entity.RemoveSprite();
        return GameEntityLink.UnlinkObject(entity);
    }

    /// <summary>Ends the entity and leaves its object as it is.</summary>
    public static void Release(GameEntity entity)
    {
        Unlink(entity);
        entity.Destroy();
    }

    /// <summary>The same for all below it too.</summary>
    public static void TearDown(GameEntity entity) => GameNodeUtils.VisitBottomUp(entity, Context, Release);
}
