using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Stops all cooking when the level clock runs out. The food stays on its stations, and cooks on if the level continues.
/// </summary>
public sealed class ModStationLevelEndSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.ModStation);
    private readonly Group<GameEntity> m_Ended = contexts.game.GetGroup(GameMatcher.LevelTimerEnded);
    private readonly List<Stopped> m_Stopped = [];

    /// <summary>Forgets the stations of the previous level, which no longer exist.</summary>
    public void Initialize() => m_Stopped.Clear();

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
                m_Stopped.ForEach(GoOn);
            m_Stopped.Clear();
            return;
        }
        foreach (var station in m_Stations.GetEntities())
        {
            if (GameNodeUtils.FindFirst(station, m_Context, InputStationUtils.IsStationarySupply) is null)
                continue;
            var food = new Stopped(station, station.modStation.currentModCount, station.stationState.value);
            m_Stopped.Add(food);
            ModStationUtils.Empty(station);
            // Some stations show their food only while they work. What was burning would be ruined at once.
            station.ReplaceStationState(food.State == StationState.Ruining ? StationState.Occupied : food.State);
        }
    }

    private void GoOn(Stopped food)
    {
        var station = food.Station;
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

    private readonly record struct Stopped(GameEntity Station, int ModCount, StationState State);
}
