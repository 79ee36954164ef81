using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Stops all cooking when the level clock runs out.</summary>
public sealed class ModStationLevelEndSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.ModStation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LevelTimerEnded.Added());

    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in m_Stations.GetEntities())
            ModStationUtils.RemoveSupplyFromModStation(m_Context, station);
    }
}
