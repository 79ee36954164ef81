/*
 * Works out the pose in which an entity's object is drawn. GetWorldDisplayTransformForEntity
 * combines the game-space poses of the object and its ancestors, then lets the coordinate system
 * found by GetEntityCoordSystem change the parts selected by the projection's flags. It only
 * calculates; UpdateSceneTransformSystem writes the result to the objects.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class GameTransformUtils
{
    /// <summary>
    /// Returns the entity's own coordinate system, or that of the nearest ancestor of its object that has one.
    /// </summary>
    public static ACoordSystem? GetEntityCoordSystem(GameEntity entity, Transform node)
    {
        var system = entity.hasTransform ? entity.transform.projection.coordSystemOverride : null;
        // Starts at the parent, since the entity's own setting was just read. The result is null
        // if no ancestor has a system either.
        for (var above = node.SceneObject.Parent; system == null && above != null; above = above.Parent)
            system = GetGameTransform(above)?.projection.coordSystemOverride;
        return system;
    }

    /// <summary>
    /// Calculates the displayed pose of the entity's object. Without a projection, height moves it up.
    /// </summary>
    public static void GetWorldDisplayTransformForEntity(
        GameEntity? entity, Transform? node, out Vector3 position, out Vector3 scale, out float degrees)
    {
        (position, scale, degrees) =
            node == null ? (Vector3.Zero, Vector3.One, 0) : (node.Position, node.Scale, node.Angles.Z);
        if (node == null || entity is not { hasTransform: true })
            return;

        var (place, size, turn) = (Position.Identity, Scale.Identity, Rotation.Identity);
        ConvertNodeToWorldSpace(node, ref place, ref size, ref turn);
        // A place at (3, 4) with height 2 appears at (3, 6). Z stays that of the object, because
        // height is not depth.
        position = new Vector3(place.x, place.y + place.height, position.Z);
        scale = new Vector3(size.Scale2d, scale.Z);
        degrees = turn.degrees;

        var system = GetEntityCoordSystem(entity, node);
        if (system == null)
            return;
        var projection = entity.transform.projection;
        // The drawn position replaces the lifted one above, while scale and angle are applied on
        // top: a scale of 2 drawn at 0.5 becomes 1.
        var drawn = system.ConvertWorldPoint(new Vector3(place.Position2d, 0), place.height);
        if (projection.Affects(Projection.Flags.AffectPosition))
            position = drawn.position;
        if (projection.Affects(Projection.Flags.AffectScale))
            scale *= new Vector3(drawn.scale, 1);
        if (projection.Affects(Projection.Flags.AffectRotation))
            degrees += ConvertResult.GetRotationDegreesForUpVector(drawn.upVector);
    }
}
