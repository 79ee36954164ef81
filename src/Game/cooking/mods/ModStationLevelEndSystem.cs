using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Stops all cooking when the level clock runs out. If the level continues, the food is on its stations again.
/// </summary>
public sealed class ModStationLevelEndSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.ModStation);
    private readonly Group<GameEntity> m_Ended = contexts.game.GetGroup(GameMatcher.LevelTimerEnded);
    private readonly List<Removed> m_Removed = [];

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LevelTimerEnded.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_Ended.Count == 0)
        {
            // Not when the player leaves the level.
            if (entities.Exists(static level => level.isEnabled))
                m_Removed.ForEach(PutBack);
            m_Removed.Clear();
            return;
        }
        foreach (var station in m_Stations.GetEntities())
        {
            if (GameNodeUtils.FindFirst(station, m_Context, InputStationUtils.IsStationarySupply) is { } supply)
                m_Removed.Add(new(
                    station, EntitySupplyUtils.GetSupplyId(supply), station.modStation.currentModCount,
                    station.stationState.value));
            ModStationUtils.RemoveSupplyFromModStation(m_Context, station);
        }
    }

    private void PutBack(Removed food)
    {
        var station = food.Station;
        InputStationUtils.SpawnSupply(m_Context, InputStationUtils.GetSlotOrStation(m_Context, station), food.SupplyId);
        station.modStation.currentModCount = food.ModCount;
        if (food.State == StationState.Processing)
        {
            ModStationUtils.StartModProcess(m_Context, station);
            return;
        }
        station.ReplaceStationState(food.State == StationState.Ruined ? StationState.Ruined : StationState.Occupied);
        if (food.State != StationState.Ruining)
            return;
        // The end of a countdown starts the burning timer, here with its full time.
        station.ReplaceCountdown(0);
        station.RemoveCountdown();
    }

    private readonly record struct Removed(GameEntity Station, int SupplyId, int ModCount, StationState State);
}
