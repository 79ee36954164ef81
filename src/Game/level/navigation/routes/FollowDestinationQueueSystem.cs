using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sends characters to the first stop of their route.</summary>
public sealed class FollowDestinationQueueSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Route.Added());

    protected override bool Filter(GameEntity entity) =>
        !entity.isAutoNavigate && DestinationUtils.PeekQueue(entity, contexts.game) is { } head
        && !IsOnItsWay(entity, head);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            DestinationUtils.DirectToNextDestination(entity, contexts.game);
    }

    /// <summary>
    /// Returns whether the mover is already on the way. A new path would start at the nearest grid line and make the
    /// walk jerky.
    /// </summary>
    private static bool IsOnItsWay(GameEntity mover, GameEntity head) =>
        mover.hasPath2D && mover.hasDestination2D && mover.destination2D.entityId == head.id.value;
}
