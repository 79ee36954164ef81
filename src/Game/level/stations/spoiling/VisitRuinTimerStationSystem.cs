using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Stops the burning when a station is visited, before the visitor takes what is on it.</summary>
public sealed class VisitRuinTimerStationSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) => entity.hasVisited && StationUtils.IsBurning(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
            StationUtils.CancelRuinTimer(station);
    }
}
