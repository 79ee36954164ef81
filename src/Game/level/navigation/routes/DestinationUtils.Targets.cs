/*
 * Turns the first stop of a mover's route into a Destination2D, the world position that
 * GeneratePath2DSystem then finds a path to. DirectToNextDestination looks up the stop,
 * PickWaypoint chooses among the waypoints of that entity, and the mover takes over the grid of
 * the chosen one. Which waypoints qualify depends on the mover, whose flag filter and blocking
 * mask are read again for each choice.
 */
namespace Marrowick.Game;

/// <remarks>Conversion of the first stop of a route into a target position.</remarks>
public static partial class DestinationUtils
{
    public static bool IsValidPlayerWaypoint(Waypoint2DComponent waypoint) =>
        (waypoint.flags & WaypointFlags.PlayerUnusable) == 0;

    public static bool IsValidCustomerWaypoint(Waypoint2DComponent waypoint) =>
        (waypoint.flags & WaypointFlags.CustomerUnusable) == 0;

    /// <summary>
    /// Null for a mover that is neither an attendant nor a customer party. The waypoint search then
    /// skips the flags altogether.
    /// </summary>
    public static Func<Waypoint2DComponent, bool>? GetValidWaypointFilter(GameEntity mover) =>
        mover.isAttendant ? IsValidPlayerWaypoint : mover.hasCustomerParty ? IsValidCustomerWaypoint : null;

    public static int GetBlockingMask(GameEntity mover) =>
        mover.hasNavGridAgent ? mover.navGridAgent.enabledBlockingLayersMask : NavGrid.kAllLayers;

    public static void DirectToNextDestination(GameEntity mover, GameContext context)
    {
        if (PeekQueue(mover, context) is { } head)
            SetDestinationEntityAndPickBestWaypointInTree(mover, head, GetValidWaypointFilter(mover));
    }

    public static void SetDestinationEntityAndPickBestWaypointInTree(
        GameEntity mover, GameEntity destination, Func<Waypoint2DComponent, bool>? filter)
    {
        var waypoint = PickWaypoint(mover, destination, filter);
        // Without a waypoint, the position of the destination itself is the target. The id is that
        // of the destination in both cases, because the route is compared with it to recognise the
        // current stop.
        mover.ReplaceDestination2D(
            destination.id.value, GameTransformUtils.GetWorldPosition2d(waypoint ?? destination));
        TryCopyNavGrid(waypoint, mover);
    }

    public static GameEntity? PickWaypoint(GameEntity mover, GameEntity destination) =>
        PickWaypoint(mover, destination, GetValidWaypointFilter(mover));

    /// <summary>Makes the mover use the waypoint's grid from now on.</summary>
    public static void TryCopyNavGrid(GameEntity? waypoint, GameEntity mover)
    {
        var grid = waypoint is { hasAssignedNavGrid: true } ? waypoint.assignedNavGrid.navGrid : null;
        // A grid already in use is not set again. The mask is read before the agent is replaced,
        // so it survives a change of grid.
        if (grid != null && !(mover.hasNavGridAgent && mover.navGridAgent.navGrid == grid))
            mover.ReplaceNavGridAgent(grid, GetBlockingMask(mover));
    }

    public static void TeleportToDestination(GameEntity mover, GameEntity destination)
    {
        SetDestinationEntityAndPickBestWaypointInTree(mover, destination, GetValidWaypointFilter(mover));
        // Reads the Destination2D that the line above has just set.
        TeleportToEndWayPoint(mover);
    }

    /// <summary>
    /// Moves the character to its target, which is kept so that the arrival is processed in the next step.
    /// </summary>
    public static void TeleportToEndWayPoint(GameEntity mover) => GameTransformUtils.SetEntityPosition2d(
        mover, GameTransformUtils.MakeWorldPosition2dLocalFor(mover, mover.destination2D.worldPosition2d));

    private static GameEntity? PickWaypoint(
        GameEntity mover, GameEntity destination, Func<Waypoint2DComponent, bool>? filter) =>
        WaypointUtils.PickBestWaypointInEntityAndChildren(
            destination, GameTransformUtils.GetWorldPosition2d(mover), GetBlockingMask(mover), filter);
}
