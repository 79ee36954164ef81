/*
 * Runs when a flight starts or a supply goes away, as either can free a place, and then checks
 * every mod station, not only the entities that changed. A station that still holds its output in
 * retryOutputEntity gets another FinishModProcess once an input station is found for that output's
 * id.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sends on a finished supply that was stuck, as soon as there is room.</summary>
public sealed class RetryOutputModSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.ModStation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.FlyTo.Added(), GameMatcher.Supply.Removed());

    protected override bool Filter(GameEntity entity) =>
        Array.Exists(m_Stations.GetEntities(), static station => station.modStation.retryOutputEntity is not null);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in m_Stations.GetEntities())
        {
            if (station.modStation.retryOutputEntity is not { isEnabled: true } waiting
                || ModStationUtils.FindInputStationForSupplyId(
                    m_Context, ModStationUtils.GetOutput(station, waiting).id) is null)
                continue;
            // Cleared before the call, so that whatever FinishModProcess writes to the field
            // stays.
            station.modStation.retryOutputEntity = null;
            ModStationUtils.FinishModProcess(m_Context, station);
        }
    }
}
