/*
 * Stores the grid closest to each new waypoint. WaypointUtils needs it to check whether the
 * waypoint is blocked, and movers switch to it when they choose the waypoint.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Assigns each new waypoint to its grid.</summary>
public sealed class AssignNavGridsToWaypointsSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Waypoint2D.Added());

    /// <summary>
    /// The grid is added and not replaced, so a waypoint that already has one must not pass.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.hasWaypoint2D && !entity.hasAssignedNavGrid && GameEntityLink.HasViewObject(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var place = new Vector3(GameTransformUtils.GetWorldPosition2d(entity), 0);
            entity.AddAssignedNavGrid(NavGrid.FindClosestGrid(place));
        }
    }
}
