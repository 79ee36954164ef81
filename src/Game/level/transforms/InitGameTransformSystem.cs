/*
 * Turns the pose that an object has in the scene into the transform of its entity, the reverse of
 * what UpdateSceneTransformSystem does. For each entity, Read takes the drawn world pose, lets
 * Flatten remove the projection, and converts the rest to the parent's space. Values that the
 * InitGameTransformComponent specifies then take precedence. The component is a one-time request
 * and is removed once the whole batch has been read.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Initializes an entity's transform from its object's position in the scene.</summary>
public sealed class InitGameTransformSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.InitGameTransform.Added());

    /// <summary>
    /// Execute reads both the component and the view's object without checking them again.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.hasInitGameTransform && GameEntityLink.HasViewObject(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Parents first, since children are calculated relative to them.
        foreach (var entity in entities.OrderBy(entity => entity.view.gameObject!.AncestorCount))
            Read(entity, entity.view.gameObject!, entity.initGameTransform);
        // Removed in a second pass, because GetWorldHeight and FindCoordSystem still read the
        // components of ancestors while their descendants are being initialized.
        foreach (var entity in entities)
            entity.RemoveInitGameTransform();
    }

    private static void Read(GameEntity entity, SceneObject gameObject, InitGameTransformComponent init)
    {
        var node = gameObject.Transform;
        // The scene pose contains no separate height, so it is gathered from the components before
        // the projection can be undone.
        var (height, heightScale) = GetWorldHeight(gameObject);
        var position = new Position(node.Position.AsVector2(), height);
        var scale = new Scale(node.Scale.X, node.Scale.Y, heightScale);
        var rotation = new Rotation(node.Angles.Z);

        var projection = init.projection;
        var system = FindCoordSystem(gameObject);
        // The default is also stored in the entity's own projection, so that GetEntityCoordSystem
        // finds it later. A system found on an ancestor is not copied; it is looked up again
        // through the ancestors.
        if (system == null)
            system = projection.coordSystemOverride = ACoordSystem.DefaultSystem;
        if (system != null)
            Flatten(system, projection, ref position, ref scale, ref rotation);
        // Relies on the parents' transforms having been set earlier in this batch, since
        // GetOwnPose would otherwise use the local pose of their objects.
        GameTransformUtils.ConvertWorldToLocalSpace(node, ref position, ref scale, ref rotation);

        // The height comes from the component in either mode; the modes only decide about the
        // floor values and the rotation.
        entity.ReplaceTransform(
            IsGiven(init.position2dInitMode) ? init.position : position with { height = init.position.height },
            IsGiven(init.scale2dInitMode) ? init.scale : scale with { height = init.scale.height },
            IsGiven(init.rotationInitMode) ? init.rotation : rotation,
            projection);
    }

    private static bool IsGiven(InitGameTransformComponent.InitMode mode) =>
        mode == InitGameTransformComponent.InitMode.UseSpecifiedValue;

    private static (float Height, float Scale) GetWorldHeight(SceneObject gameObject)
    {
        var (height, scale) = (0f, 1f);
        for (var above = gameObject; above != null; above = above.Parent)
        {
            // A finished transform goes before a pending one, and objects with neither change
            // nothing. Height 2 inside a parent with height 1 and height scale 3 gives 2 * 3 + 1 =
            // 7.
            var (lift, factor) = GameEntityLink.GetLinkedEntity(above) switch
            {
                { hasTransform: true, transform: var own } => (own.position.height, own.scale.height),
                { hasInitGameTransform: true, initGameTransform: var init } =>
                    (init.position.height, init.scale.height),
                _ => (0, 1),
            };
            (height, scale) = (height * factor + lift, scale * factor);
        }
        return (height, scale);
    }

    private static ACoordSystem? FindCoordSystem(SceneObject gameObject)
    {
        ACoordSystem? system = null;
        for (var above = gameObject; system == null && above != null; above = above.Parent)
        {
            if (GameEntityLink.GetLinkedEntity(above) is { hasInitGameTransform: true } entity)
                system = entity.initGameTransform.projection.coordSystemOverride;
        }
        return system;
    }

    /// <summary>Removes the effect of the projection from a drawn pose.</summary>
    private static void Flatten(
        ACoordSystem system, Projection projection, ref Position position, ref Scale scale, ref Rotation rotation)
    {
        // Looks for the floor point that is drawn at this position when raised by the height.
        // Converting it forward again yields the scale and up vector that the display will apply
        // there, so they can be taken out: a visible scale of 1 drawn at 0.5 is stored as 2.
        var floor = system
            .UnconvertWorldPoint(new Vector3(position.Position2d, 0), position.height, ACoordSystem.kNumIterations)
            .AsVector2();
        var drawn = system.ConvertWorldPoint(new Vector3(floor, 0), position.height);
        if (projection.Affects(Projection.Flags.AffectPosition))
            position.Position2d = floor;
        if (projection.Affects(Projection.Flags.AffectScale))
            scale.Scale2d /= drawn.scale;
        if (projection.Affects(Projection.Flags.AffectRotation))
            rotation.degrees -= ConvertResult.GetRotationDegreesForUpVector(drawn.upVector);
    }
}
