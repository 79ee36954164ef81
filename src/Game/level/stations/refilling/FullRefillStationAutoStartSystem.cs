/*
 * Starts the refill countdown of the auto-start dispensers when LevelStarted is added, leaving out
 * those that need an input supply.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts refilling certain dispensers at the beginning of a level.</summary>
public sealed class FullRefillStationAutoStartSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.FullRefillStation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LevelStarted.Added());

    /// <summary>
    /// The changed entity is just the signal that the level has begun, so it is not examined. The
    /// stations come from m_Stations, and without them Execute has nothing to do.
    /// </summary>
    protected override bool Filter(GameEntity entity) => m_Stations.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in m_Stations.GetEntities())
        {
            if (StationUtils.GetStation(station) is { isAutoStart: true }
                && StationUtils.CanStartFullRefill(station, canHotSwap: false, m_Context)
                && !StationUtils.RefillStationRequiresInputSupply(station))
                StationUtils.StartFullRefillStationCountdownTimer(station, m_Context);
        }
    }
}
