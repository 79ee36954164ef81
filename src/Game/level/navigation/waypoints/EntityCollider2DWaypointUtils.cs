/*
 * Finds the area that contains an object's position and hands its waypoints to a destination. The
 * systems that assign waypoints share this lookup, so they agree on the area.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Finds the areas, and so the waypoints, for objects on the floor.</summary>
public static class EntityCollider2DWaypointUtils
{
    /// <summary>
    /// Where areas overlap, the first one wins, by entity and then by group. The result is null
    /// without a node or a containing area.
    /// </summary>
    public static GameEntity[]? GetFirstWaypointsThatOverlap(GameEntity[] areaEntities, Transform? node) => node == null
        ? null
        : areaEntities
            .SelectMany(entity => entity.collider2DWaypointGroup.colliderGroups)
            .FirstOrDefault(area => area.collider != null && area.collider.Contains(node.Position.AsVector2()))
            ?.waypoints;

    public static bool HasWaypointsThatOverlap(GameEntity[] areaEntities, GameEntity entity) =>
        GetFirstWaypointsThatOverlap(areaEntities, GameEntityLink.GetLinkedTransform(entity)) is not null;

    public static void TryReplaceNavigables(GameEntity navigable, GameEntity[] areaEntities)
    {
        if (GetFirstWaypointsThatOverlap(areaEntities, GameEntityLink.GetLinkedTransform(navigable)) is { } waypoints)
            navigable.ReplaceNavigable(waypoints);
    }
}
