/*
 * Advances each entity that has a fling when the input context gets a delta time, unless input or
 * game is paused. Execute hands the entities to Move, which adds to the distance flown and derives
 * position and angle from its share of the whole way. At share 1 the fling is removed and its
 * callback runs.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Moves thrown objects in an arc to their targets. Diners have two of these systems, so objects fly twice as fast
/// there as in cooking venues.
/// </summary>
public sealed class FlingSystem(Contexts contexts) : ObservableReactiveSystem<InputEntity>(contexts.input)
{
    private const float ArcHeight = 0.6f;
    private const float MinDistance = 0.00001f;

    private readonly Group<GameEntity> m_Flying = contexts.game.GetGroup(GameMatcher.Fling);

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added(), InputMatcher.Paused.Added());

    protected override bool Filter(InputEntity entity) =>
        contexts.input is { hasDeltaTime: true, isPaused: false } && !contexts.game.isPaused;

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in m_Flying.GetEntities())
        {
            // An earlier arrival may have ended this flight.
            if (entity.hasFling && GameEntityLink.HasViewObject(entity))
                Move(entity, contexts.input.deltaTime.value);
        }
    }

    private static void Move(GameEntity entity, float seconds)
    {
        var fling = entity.fling;
        fling.currentFlingDist += seconds * fling.flingSpeed;
        var way = fling.localPositionEnd - fling.localPositionStart;
        var length = way.Length();
        var hasDirection = length > MinDistance;
        // A way too short to divide by counts as finished as soon as any distance has been flown.
        var share = hasDirection
            ? Math.Clamp(fling.currentFlingDist / length, 0, 1)
            : fling.currentFlingDist > 0 ? 1 : 0;
        var side = hasDirection ? new Vector2(-way.Y, way.X) / length : Vector2.Zero;
        // Grows and falls linearly around the middle: share 0.25 gives 0.3, 0.5 gives 0.6, 0.75
        // gives 0.3, and both ends give 0.
        var rise = ArcHeight * (1 - Math.Abs(2 * share - 1));
        var angle = hasDirection && way.X < 0 ? -Math.Abs(fling.flingStartRotation) : Math.Abs(fling.flingStartRotation);

        var transform = entity.view.gameObject!.Transform;
        transform.LocalPosition = new Vector3(fling.localPositionStart + way * share + side * rise, 0);
        // The remainder turns the object upright by the shorter way: 45 degrees go down to 0, but
        // 350 go up to 360.
        transform.LocalAngles = new Vector3(0, 0, angle + share * MathF.IEEERemainder(-angle, 360));
        if (share < 1)
            return;
        // Read before the removal, so that the callback runs on an entity without a fling and can
        // give it a new one.
        var onArrival = fling.onArrival;
        entity.RemoveFling();
        InvokeUtils.ProtectedInvoke(onArrival);
    }
}
