using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Whoever is to go to another floor takes the lift first.</summary>
public sealed class InsertElevatorIntoRouteSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Connectors = contexts.game.GetGroup(GameMatcher.NavGridConnector);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Route.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasNavGridAgent && DestinationUtils.PeekQueue(entity, m_Context) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_Connectors.Count == 0)
            return;
        foreach (var agent in entities)
        {
            if (FindWay(agent) is not var (from, to) || from == to)
                continue;
            var connectors = m_Connectors.GetEntities();
            if (DestinationUtils.FindClosestConnection(from, to, connectors, agent) is not { } station)
                continue;
            DestinationUtils.InsertConnectorEntityAtFront(agent, station);
            StationUtils.ReplaceStationState(station, StationState.Requesting, addIfMissing: true);
        }
    }

    /// <returns>None when the next stop is on the floor where the agent is, or will come out.</returns>
    private (NavGrid From, NavGrid To)? FindWay(GameEntity agent)
    {
        var next = DestinationUtils.GetForeignNavGrid(agent, m_Context);
        if (next == null)
            return null;
        if (!agent.hasWillExitNavGridConnector)
        {
            var here = agent.navGridAgent.navGrid;
            return here == null ? null : (here, next);
        }
        var ride = agent.willExitNavGridConnector;
        var back = ride.originEntity is { hasNavGridConnector: true } entered ? entered.navGridConnector.origin : null;
        return back == null || next == DestinationUtils.GetForeignNavGridFromDestination(agent, ride.exitEntity)
            ? null
            : (next, back);
    }
}
