/*
 * Converts poses between an entity's local space and the world, and changes positions and parents
 * in a way that keeps entity and object in step. Both directions walk the ancestors of a scene
 * object and ask GetOwnPose for the pose of each, which prefers the entity's transform to the
 * object's local one. The position stored in an entity is therefore relative to the object's
 * parent, and the world position is calculated anew on each request. The remaining overloads adapt
 * these two walks to entities, objects and 2D points.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Positions of entities in game space. Scene objects follow at the end of the frame, so the entity's transform takes
/// priority over its object's. Parents move and scale their children, but do not rotate their positions.
/// </summary>
public static partial class GameTransformUtils
{
    /// <summary>Applies the transforms of the node and all its ancestors.</summary>
    public static void ConvertNodeToWorldSpace(
        Transform node, ref Position position, ref Scale scale, ref Rotation rotation)
    {
        // Goes from the node up to the root, since each pose is relative to the next one above. A
        // point at x = 2 in a node with scale 3 at x = 10 ends up at 2 * 3 + 10 = 16.
        for (var above = node.SceneObject; above != null; above = above.Parent)
        {
            var own = GetOwnPose(above);
            (position, scale, rotation) =
                (position * own.Scale + own.Position, scale * own.Scale, rotation + own.Rotation);
        }
    }

    public static Position ConvertNodeToWorldSpace(Transform node, Position position)
    {
        var (scale, rotation) = (Scale.Identity, Rotation.Identity);
        ConvertNodeToWorldSpace(node, ref position, ref scale, ref rotation);
        return position;
    }

    public static Vector2 ConvertNodeToWorldSpace(Transform node, Vector2 point) =>
        ConvertNodeToWorldSpace(node, new Position(point, 0)).Position2d;

    /// <summary>Converts a world pose to the node's local one by removing the transforms of its ancestors.</summary>
    public static void ConvertWorldToLocalSpace(
        Transform node, ref Position position, ref Scale scale, ref Rotation rotation)
    {
        var parent = node.SceneObject.Parent;
        if (parent == null)
            return;
        // The recursion removes the outermost ancestor first, the reverse of the order in which
        // ConvertNodeToWorldSpace applies them. For a parent at x = 10 with scale 3, world x = 16
        // becomes (16 - 10) / 3 = 2. The node's own pose is not removed, so the result is what can
        // be stored in its entity.
        ConvertWorldToLocalSpace(parent.Transform, ref position, ref scale, ref rotation);
        var own = GetOwnPose(parent);
        (position, scale, rotation) =
            ((position - own.Position) / own.Scale, scale / own.Scale, rotation - own.Rotation);
    }

    public static Vector2 ConvertWorldToLocalSpace(Transform node, Vector2 point) =>
        MakeWorldPositionLocalFor(node, new Position(point, 0)).Position2d;

    public static Position GetWorldPosition(GameEntity entity)
    {
        // Without an object there are no ancestors to apply, so the entity's stored position
        // already counts as the world position.
        var node = GetEntitySceneTransform(entity);
        if (node != null)
            return GetWorldPosition(node);
        return entity.hasTransform ? entity.transform.position : Position.Identity;
    }

    public static Position GetWorldPosition(SceneObject gameObject) => GetWorldPosition(gameObject.Transform);

    /// <summary>
    /// The node's own origin, taken through its own pose and those of its ancestors, is its world
    /// position.
    /// </summary>
    public static Position GetWorldPosition(Transform node) => ConvertNodeToWorldSpace(node, Position.Identity);

    public static Vector2 GetWorldPosition2d(GameEntity entity) => GetWorldPosition(entity).Position2d;

    public static Vector2 GetWorldPosition2d(SceneObject gameObject) => GetWorldPosition(gameObject).Position2d;

    /// <summary>
    /// An entity without an object has no parent to convert for, and gets the world position back
    /// unchanged.
    /// </summary>
    public static Position MakeWorldPositionLocalFor(GameEntity entity, Position worldPosition)
    {
        var node = GetEntitySceneTransform(entity);
        return node == null ? worldPosition : MakeWorldPositionLocalFor(node, worldPosition);
    }

    public static Position MakeWorldPositionLocalFor(Transform node, Position worldPosition)
    {
        var (scale, rotation) = (Scale.Identity, Rotation.Identity);
        ConvertWorldToLocalSpace(node, ref worldPosition, ref scale, ref rotation);
        return worldPosition;
    }

    public static Vector2 MakeWorldPosition2dLocalFor(GameEntity entity, Vector2 worldPosition) =>
        MakeWorldPositionLocalFor(entity, new Position(worldPosition, 0)).Position2d;

    /// <summary>
    /// Sets the position. If the entity had no transform, scale and rotation are taken from its object.
    /// </summary>
    public static void SetEntityPosition(GameEntity entity, Position position)
    {
        if (entity.hasTransform)
        {
            // Only the position is new; the other values have to be passed again, since the
            // component is replaced as a whole.
            var old = entity.transform;
            entity.ReplaceTransform(position, old.scale, old.rotation, old.projection);
            return;
        }
        // From now on the entity's transform takes priority over the object's, so it starts with
        // the object's local scale and rotation to avoid a jump in either.
        var node = GetEntitySceneTransform(entity);
        var (_, scale, rotation) = node == null ? (default, Scale.Identity, Rotation.Identity) : GetLocalPose(node);
        entity.AddTransform(position, scale, rotation, Projection.Default);
    }

    /// <summary>
    /// Keeps the entity's height, or starts at 0 if it has no transform yet.
    /// </summary>
    public static void SetEntityPosition2d(GameEntity entity, Vector2 position) =>
        SetEntityPosition(entity, new Position(position, entity.hasTransform ? entity.transform.position.height : 0));

    public static void SetParentSceneTransform(Transform source, Transform? parent, bool preserveWorldPosition)
    {
        // Has to be read before the parent changes, because the same local position means another
        // place afterwards. An entity at local x = 2 under a parent at 10 is at 12; under a new,
        // unscaled parent at 4 it must store 8. Without preserveWorldPosition the entity keeps its
        // local position and moves along with the new parent.
        var world = GetWorldPosition(source);
        source.SceneObject.SetParent(parent == null ? null : parent.SceneObject, preserveWorldPosition);
        if (preserveWorldPosition && GameEntityLink.GetLinkedEntity(source.SceneObject) is { } entity)
            SetEntityPosition(entity, MakeWorldPositionLocalFor(source, world));
    }

    public static void SetParentSceneTransform(GameEntity source, GameEntity? parent, bool preserveWorldPosition)
    {
        // Does nothing if the source has no object. A parent that is null or has no object
        // detaches the source from its present parent.
        var node = GetEntitySceneTransform(source);
        if (node != null)
            SetParentSceneTransform(node, GetEntitySceneTransform(parent), preserveWorldPosition);
    }

    /// <summary>Moves the object to its parent's position and stops it from following its entity.</summary>
    public static void ResetSceneTransform(GameEntity entity)
    {
        var node = GetEntitySceneTransform(entity);
        if (node == null)
            return;
        // As long as the entity has a transform, GetOwnPose ignores the object's local values and
        // UpdateSceneTransformSystem can overwrite them.
        if (entity.hasTransform)
            entity.RemoveTransform();
        (node.LocalPosition, node.LocalScale, node.LocalAngles) = (Vector3.Zero, Vector3.One, Vector3.Zero);
    }

    public static Transform? GetEntitySceneTransform(GameEntity? entity) =>
        entity is null ? null : GameEntityLink.GetLinkedTransform(entity);

    /// <summary>Returns the transform of the object's entity, or null.</summary>
    internal static TransformComponent? GetGameTransform(SceneObject gameObject) =>
        GameEntityLink.GetLinkedEntity(gameObject) is { hasTransform: true } entity ? entity.transform : null;

    private static (Position Position, Scale Scale, Rotation Rotation) GetOwnPose(SceneObject gameObject) =>
        GetGameTransform(gameObject) is { } own
            ? (own.position, own.scale, own.rotation)
            : GetLocalPose(gameObject.Transform);

    private static (Position, Scale, Rotation) GetLocalPose(Transform node)
    {
        var scale = node.LocalScale;
        // The object's Z is not a height, so height is 0. Heights scale by the mean of both floor
        // factors: (2, 4) gives 3.
        return (
            new Position(node.LocalPosition.AsVector2(), 0),
            new Scale(scale.X, scale.Y, (scale.X + scale.Y) / 2),
            new Rotation(node.LocalAngles.Z));
    }
}
