/*
 * Collects the waypoints of an entity and selects those worth walking to.
 * PickBestWaypointInEntityAndChildren returns one of them, while FindWorldDestinations appends the
 * positions of all of them for a path search. Both borrow a pooled list, gather into it, move
 * blocked waypoints to its end, use the front part and give the list back. The helpers reorder the
 * list in place, so a count they return holds only until the list is changed again.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Waypoints around entities such as tables, since characters cannot walk to their centre.</summary>
public static class WaypointUtils
{
    private static ListPool<GameEntity> Lists => ListPool<GameEntity>.SharedInstance;

    /// <summary>
    /// Collects the entity's assigned waypoints. Without any, collects those on the entity itself and below its object.
    /// </summary>
    public static void GatherWaypointsInEntityAndChildren(GameEntity? entity, List<GameEntity> waypoints)
    {
        // An assigned array replaces the search even when it is empty.
        if (entity is { hasNavigable: true, navigable.waypointEntities: { } named })
        {
            waypoints.AddRange(named);
            return;
        }
        if (entity is { hasWaypoint2D: true })
            waypoints.Add(entity);
        var node = GameTransformUtils.GetEntitySceneTransform(entity);
        if (node != null)
            GatherChildWaypointsForTransformRecursive(node, waypoints);
    }

    /// <summary>
    /// Leaves out the parent itself, so the caller has to add that one. Objects below a waypoint
    /// are searched as well.
    /// </summary>
    public static void GatherChildWaypointsForTransformRecursive(Transform parent, List<GameEntity> waypoints)
    {
        var children = parent.SceneObject.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (GameEntityLink.GetLinkedEntity(children[i]) is { hasWaypoint2D: true } waypoint)
                waypoints.Add(waypoint);
            GatherChildWaypointsForTransformRecursive(children[i].Transform, waypoints);
        }
    }

    /// <summary>Filters the list without preserving its order.</summary>
    public static void FilterWaypointsInList(List<GameEntity> waypoints, Func<Waypoint2DComponent, bool> filter)
    {
        // Refused waypoints end up at the back, where a single RemoveRange cuts them off. Entities
        // without a Waypoint2D are refused too, since the filter has nothing to read from them.
        var refused = MoveToBack(
            waypoints, filter, static (waypoint, filter) => !waypoint.hasWaypoint2D || !filter(waypoint.waypoint2D));
        waypoints.RemoveRange(waypoints.Count - refused, refused);
    }

    /// <returns>Number of blocked waypoints, which are moved to the end of the list.</returns>
    public static int SortWaypointsByBlockedGridLocations(List<GameEntity> waypoints, int layerMask) =>
        MoveToBack(waypoints, layerMask, IsBlocked);

    /// <param name="count">Negative for all remaining waypoints.</param>
    public static GameEntity? PickClosestWaypointInList(
        Vector2 worldPos, List<GameEntity> waypoints, int start, int count)
    {
        GameEntity? closest = null;
        var least = float.PositiveInfinity;
        for (var i = start; i < waypoints.Count && (count < 0 || i < start + count); i++)
        {
            var distance = Vector2.DistanceSquared(GameTransformUtils.GetWorldPosition2d(waypoints[i]), worldPos);
            // On equal distances the earlier waypoint stays. An empty range leaves null.
            if (distance < least)
                (closest, least) = (waypoints[i], distance);
        }
        return closest;
    }

    /// <summary>Returns the nearest usable waypoint, or a blocked one if there are no others.</summary>
    public static GameEntity? PickBestWaypointInEntityAndChildren(
        GameEntity? entity, Vector2 worldPos, int layerMask, Func<Waypoint2DComponent, bool>? filter)
    {
        var waypoints = Lists.Take();
        GatherWaypointsInEntityAndChildren(entity, waypoints);
        if (filter is not null)
            FilterWaypointsInList(waypoints, filter);
        // The last argument is evaluated before the call, so the list is already sorted when the
        // search goes through it.
        var best = PickClosestWaypointInList(worldPos, waypoints, 0, SortAndCountWorthGoingTo(waypoints, layerMask));
        Lists.Return(waypoints);
        return best;
    }

    /// <summary>
    /// Appends the possible end points of a path to the entity: its waypoints, or its own position if it has none.
    /// </summary>
    public static void FindWorldDestinations(GameEntity? entity, int layerMask, List<Vector2> destinations)
    {
        var waypoints = Lists.Take();
        GatherWaypointsInEntityAndChildren(entity, waypoints);
        // An entity without a view object adds nothing here, so the caller's list may stay as it
        // was.
        if (waypoints.Count == 0 && entity is not null && GameEntityLink.HasViewObject(entity))
            destinations.Add(GameTransformUtils.GetWorldPosition2d(entity));
        var count = SortAndCountWorthGoingTo(waypoints, layerMask);
        for (var i = 0; i < count; i++)
            destinations.Add(GameTransformUtils.GetWorldPosition2d(waypoints[i]));
        Lists.Return(waypoints);
    }

    /// <summary>
    /// With 5 waypoints of which 2 are blocked, the first 3 are free and 3 is returned. With all 5
    /// blocked, 5 is returned, so that the mover still gets a target. An empty list gives 0.
    /// </summary>
    private static int SortAndCountWorthGoingTo(List<GameEntity> waypoints, int layerMask)
    {
        var free = waypoints.Count - SortWaypointsByBlockedGridLocations(waypoints, layerMask);
        return free > 0 ? free : waypoints.Count;
    }

    private static bool IsBlocked(GameEntity waypoint, int layerMask)
    {
        if (!waypoint.hasAssignedNavGrid)
        {
            DebugUtils.LogError(
                "WaypointUtils.SortWaypointsByBlockedGridLocations: Expected waypoint has a navgrid. "
                + $"waypoint={waypoint}");
            // Counts as free, so a waypoint without an assigned grid can still be chosen.
            return false;
        }
        var grid = waypoint.assignedNavGrid.navGrid;
        var place = new Vector3(GameTransformUtils.GetWorldPosition2d(waypoint), 0);
        // A null grid counts as not blocked.
        return grid != null && grid.IsGridPointBlocked(grid.GetRoundedGridCoordForWorldPos(place), layerMask);
    }

    /// <returns>Number of waypoints moved.</returns>
    private static int MoveToBack<T>(List<GameEntity> waypoints, T argument, Func<GameEntity, T, bool> belongsThere)
    {
        var end = waypoints.Count;
        for (var i = 0; i < end;)
        {
            if (!belongsThere(waypoints[i], argument))
            {
                i++;
                continue;
            }
            // The index stays, because the waypoint swapped in from the back has not been tested
            // yet. If B and D belong at the back of a, B, c, D, the list becomes a, D, c, B and
            // then a, c, D, B. The end is then 2, and 4 - 2 = 2 waypoints were moved.
            end--;
            (waypoints[i], waypoints[end]) = (waypoints[end], waypoints[i]);
        }
        return waypoints.Count - end;
    }
}
