/*
 * Starts a dispenser's refill countdown when a supply that it accepts has finished its flight.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Refills dispensers with a supply that flies in.</summary>
public sealed class FullRefillStationFlyToSupplySystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.FlyFinished.Added());

    protected override bool Filter(GameEntity entity) => FindStation(entity) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var supply in entities)
        {
            if (FindStation(supply) is { } station)
                StationUtils.StartFullRefillStationCountdownTimer(station, m_Context);
        }
    }

    /// <summary>
    /// The station is the supply's own parent, so the supply must already be attached to it when
    /// the flight ends. Null means that the landing is ignored: the supply has no config, the
    /// parent is no such dispenser or is filled by holding, or no accepted id equals the config's
    /// id.
    /// </summary>
    private GameEntity? FindStation(GameEntity supply) =>
        SupplyUtils.GetConfig(supply) is { } config
        && StationUtils.FindParentConfig(supply, m_Context)
            is { hasFullRefillStation: true, hasFullRefillStationTapHoldFill: false, hasSupplyInputStation: true } station
        && Array.Exists(station.supplyInputStation.acceptedSupplyIds, input => input.supplyId == config.id)
            ? station
            : null;
}
