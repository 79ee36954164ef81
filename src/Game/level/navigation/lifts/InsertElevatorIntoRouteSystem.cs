/*
 * Puts a lift station in front of a next stop on another floor, so that the agent goes to the lift
 * first. FindWay names the two floors, DestinationUtils picks the nearest station that joins them,
 * and the station becomes Requesting, the state from which ExitNavGridConnectorSystem sets off.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Inserts a lift into the route of characters who go to another floor.</summary>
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
            // The floors can be equal only during a ride, when the next stop is on the floor where
            // the lift was entered.
            if (FindWay(agent) is not var (from, to) || from == to)
                continue;
            var connectors = m_Connectors.GetEntities();
            // Only direct connections count: with just A to B and B to C, a way from A to C finds
            // none and the route stays as it is.
            if (DestinationUtils.FindClosestConnection(from, to, connectors, agent) is not { } station)
                continue;
            DestinationUtils.InsertConnectorEntityAtFront(agent, station);
            StationUtils.ReplaceStationState(station, StationState.Requesting, addIfMissing: true);
        }
    }

    /// <returns>Null when the next stop is on the agent's current floor, or on the one where the agent will leave the
    /// lift.</returns>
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
        // During a ride the pair is turned round: entered on A, exit on B and next stop on C give
        // (C, A), so the station sought is on C with a connector to A.
        return back == null || next == DestinationUtils.GetForeignNavGridFromDestination(agent, ride.exitEntity)
            ? null
            : (next, back);
    }
}
