using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sends a walker to the head of its route.</summary>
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
    /// A new path would begin on the nearest line of the grid: she would stumble at each further tap.
    /// </summary>
    private static bool IsOnItsWay(GameEntity mover, GameEntity head) =>
        mover.hasPath2D && mover.hasDestination2D && mover.destination2D.entityId == head.id.value;
}
