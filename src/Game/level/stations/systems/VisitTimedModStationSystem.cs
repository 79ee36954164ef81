using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// A station such as the griddle makes something else of what its visitor carries, who stays until it is done.
/// </summary>
public sealed class VisitTimedModStationSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Requests = SupplyUtils.GetRequestGroup(contexts.game);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasVisited: true, isTimedModStation: true }
        && StationUtils.GetStation(entity) is { isLockPlayerWhileActive: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            var isBusy = station.hasCountdown && !station.hasRuinTimer;
            if (!isBusy && StationUtils.GetVisitor(station, m_Context) is { } visitor
                && TryPrepareInHands(station, visitor))
                Work(station, visitor);
            else
                StationUtils.Deny(station);
        }
    }

    private bool TryPrepareInHands(GameEntity station, GameEntity visitor)
    {
        var held = ContainerUtils.GetOccupants(visitor, m_Context);
        var ids = EntitySupplyUtils.GetSupplyIds(held);
        var requested = EntitySupplyUtils.GetSupplyIds(m_Requests.GetEntities());
        if (!StationUtils.TryPrepareRecipe(station.stationConfig.config!.recipes, requested, ids, inPlace: true, out _))
            return false;
        ContainerUtils.UpdatePickupTrackersForSuppliesChanged(held, ids, station, m_Context);
        EntitySupplyUtils.SetSupplies(held, ids, StaticConfigController.Instance.GetSupplyById, m_Context);
        return true;
    }

    /// <summary>Both countdowns end in the same frame, so the station is free when its visitor is.</summary>
    private void Work(GameEntity station, GameEntity visitor)
    {
        if (StationUtils.GetStationLevel(station) is not { processingTimeInMilliseconds: > 0 } level)
            return;
        var seconds = level.processingTimeInMilliseconds / 1000f;
        visitor.ReplaceCountdown(seconds);
        LevelPauseUtils.PausePathing(visitor);
        visitor.isResumePathingAfterCountdown = true;
        StationUtils.StartStationTimer(station, m_Context, seconds);
        StationUtils.PassThrough(station, StationState.Processing, StationState.WaitingForRequest);
    }
}
