using System.Numerics;

namespace Marrowick.Game;

/// <remarks>Routes between floors, which lead through connectors such as lifts.</remarks>
public static partial class DestinationUtils
{
    /// <summary>Returns the floor of the next stop if it is a different one, otherwise null.</summary>
    public static NavGrid? GetForeignNavGrid(GameEntity agent, GameContext context) =>
        GetForeignNavGridFromDestination(agent, PeekQueue(agent, context));

    public static NavGrid? GetForeignNavGridFromDestination(GameEntity agent, GameEntity? destination)
    {
        var waypoint = destination is null ? null : PickWaypoint(agent, destination);
        var grid = waypoint is { hasAssignedNavGrid: true } ? waypoint.assignedNavGrid.navGrid : null;
        return grid != null && grid != agent.navGridAgent.navGrid ? grid : null;
    }

    /// <summary>Adds the stations that connect the two floors.</summary>
    public static void FindConnections(
        NavGrid from, NavGrid to, IEnumerable<GameEntity> connectors, List<GameEntity> found)
    {
        foreach (var connector in connectors)
        {
            var way = connector.navGridConnector;
            if (way.origin == from && way.destination == to && StationUtils.FindParentStation(connector) is { } station)
                found.Add(station);
        }
    }

    /// <summary>Returns the nearest entity, or the first of equally near ones.</summary>
    public static GameEntity? FindClosest(GameEntity agent, IEnumerable<GameEntity> entities)
    {
        var here = GameTransformUtils.GetWorldPosition2d(agent);
        return entities.MinBy(entity =>
            Vector2.DistanceSquared(GameTransformUtils.GetWorldPosition2d(entity), here));
    }

    public static GameEntity? FindClosestConnection(
        NavGrid from, NavGrid to, IEnumerable<GameEntity> connectors, GameEntity agent)
    {
        var stations = ListPool<GameEntity>.SharedInstance.Take();
        FindConnections(from, to, connectors, stations);
        var closest = FindClosest(agent, stations);
        ListPool<GameEntity>.SharedInstance.Return(stations);
        return closest;
    }

    public static GameEntity? FindClosestConnectorExit(
        GameEntity agent, NavGrid target, IEnumerable<GameEntity> connectors) =>
        FindClosest(agent, connectors.Where(connector => connector.navGridConnector.origin == target));

    /// <summary>Plans the ride: the agent leaves through the nearest exit on the floor of the next stop.</summary>
    /// <returns>Whether the station leads there.</returns>
    public static bool TryConnect(
        GameEntity agent, GameEntity station, GameEntity[] connectors, GameContext context)
    {
        var target = GetForeignNavGrid(agent, context);
        if (target == null)
            return false;
        var origin = GameNodeUtils.FindAlloc(station, context, HasNavGridConnector)
            .FindLast(connector => connector.navGridConnector.destination == target);
        if (origin is null)
            return false;
        if (FindClosestConnectorExit(agent, target, connectors) is { } exit)
        {
            agent.ReplaceWillExitNavGridConnector(origin, exit);
            InsertConnectorEntityAtFront(agent, StationUtils.FindParentStation(exit, context) ?? exit);
        }
        return true;
    }
}
