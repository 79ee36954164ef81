/*
 * Starts the refill countdown of a dispenser after a change to the station or one of its slots,
 * provided that it needs neither an ingredient nor a held touch.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Refills an empty dispenser automatically if it needs no ingredient.</summary>
public sealed class FullRefillStationDepletedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.FullRefillStation.Added(), GameMatcher.Container.Added(), GameMatcher.Quantity.Added(),
        GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) => FindStation(entity) is { } station && CanStart(station);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            // Several of its slots may have been emptied in the same frame.
            if (FindStation(entity) is { } station && CanStart(station))
                StationUtils.StartFullRefillStationCountdownTimer(station, m_Context);
        }
    }

    private GameEntity? FindStation(GameEntity entity)
    {
        // The changed entity is either the station itself or one of its containers. A container
        // counts when it is empty, and its station is then found through its parents; a filled one
        // gives null.
        if (entity.hasStationConfig)
            return entity;
        return ContainerUtils.IsEmpty(entity) ? StationUtils.FindParentConfig(entity, m_Context) : null;
    }

    /// <summary>
    /// Tap-and-hold dispensers are left to FullRefillStationTapHoldFillSystem, and those that need
    /// an input to the systems that receive one.
    /// </summary>
    private bool CanStart(GameEntity station) =>
        StationUtils.CanStartFullRefill(station, canHotSwap: false, m_Context)
        && !station.hasFullRefillStationTapHoldFill && !StationUtils.RefillStationRequiresInputSupply(station);
}
