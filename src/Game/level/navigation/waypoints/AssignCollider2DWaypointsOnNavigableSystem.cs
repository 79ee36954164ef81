/*
 * Handles destinations that appear when their area already exists, by giving them the waypoints of
 * the first area that contains them. AssignNavigableOnCollider2DWaypointsSystem handles the
 * opposite order.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Assigns waypoints to new destinations from the area that contains them.</summary>
public sealed class AssignCollider2DWaypointsOnNavigableSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Areas = contexts.game.GetGroup(GameMatcher.Collider2DWaypointGroup);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Navigable.Added());

    /// <summary>
    /// Destinations with waypoints are left alone. This also stops the system from reacting
    /// endlessly to the Navigable that it replaces itself.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasNavigable: true, navigable.waypointEntities: null }
        && EntityCollider2DWaypointUtils.HasWaypointsThatOverlap(m_Areas.GetEntities(), entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            EntityCollider2DWaypointUtils.TryReplaceNavigables(entity, m_Areas.GetEntities());
    }
}
