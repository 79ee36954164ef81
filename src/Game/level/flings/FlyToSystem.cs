/*
 * Moves entities by time between two fixed world points, advancing each flight when the input
 * context gets a delta time. On arrival, Move replaces the flight with a mark that holds the
 * destination's id, and Cleanup removes the mark. Systems that react to an arrival must therefore
 * run after Execute and before Cleanup.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Moves ingredients in a straight line to their destination, and marks them as arrived for one frame.
/// </summary>
public sealed class FlyToSystem(Contexts contexts)
    : ObservableReactiveSystem<InputEntity>(contexts.input), ICleanupSystem
{
    /// <summary>
    /// Without a view an entity is not in this group, and its flight time stands still.
    /// </summary>
    private readonly Group<GameEntity> m_Flying =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.FlyTo, GameMatcher.View));

    private readonly Group<GameEntity> m_Finished = contexts.game.GetGroup(GameMatcher.FlyFinished);

    public void Cleanup()
    {
        foreach (var entity in m_Finished.GetEntities())
            entity.RemoveFlyFinished();
    }

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added(), InputMatcher.Paused.Removed());

    protected override bool Filter(InputEntity entity) =>
        contexts.input is { hasDeltaTime: true, isPaused: false } && !contexts.game.isPaused;

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in m_Flying.GetEntities())
            Move(entity, contexts.input.deltaTime.value);
    }

    private static void Move(GameEntity entity, float seconds)
    {
        var flight = entity.flyTo;
        flight.currentTime += seconds;
        // A flight with a total time of 0 skips this branch at time 0 and arrives at once.
        if (flight.currentTime < flight.totalTime)
        {
            // A negative current time acts as a delay: from -0.5 the object waits half a second at
            // its start.
            var share = Math.Max(flight.currentTime / flight.totalTime, 0);
            Place(entity, Vector3.Lerp(flight.startWorldPosition, flight.endWorldPosition, share));
            return;
        }
        var destination = flight.destinationEntityId;
        var isGone = flight.selfDestructsOnArrival;
        Place(entity, flight.endWorldPosition);
        entity.RemoveFlyTo();
        // A delayed destruction instead of an immediate one, because the entity still has to carry
        // the arrival mark set below.
        if (isGone)
            entity.ReplaceDelayedDestroy(0);
        entity.ReplaceFlyFinished(destination);
    }

    private static void Place(GameEntity entity, Vector3 position)
    {
        var transform = GameEntityLink.GetLinkedTransform(entity);
        if (transform != null)
            transform.Position = position;
    }
}
