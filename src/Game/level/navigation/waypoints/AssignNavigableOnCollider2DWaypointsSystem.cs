/*
 * Handles areas that appear after the destinations inside them. A new area only starts the run,
 * which then goes through the destinations that still lack waypoints.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Assigns a new area's waypoints to the destinations that are already inside it.</summary>
public sealed class AssignNavigableOnCollider2DWaypointsSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Areas = contexts.game.GetGroup(GameMatcher.Collider2DWaypointGroup);
    private readonly Group<GameEntity> m_Navigables = contexts.game.GetGroup(GameMatcher.Navigable);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Collider2DWaypointGroup.Added());

    protected override bool Filter(GameEntity entity) => entity.hasCollider2DWaypointGroup && m_Navigables.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in m_Navigables.GetEntities())
        {
            // Searches all areas and not just the new one, so the first match wins here as well. A
            // destination outside of them stays null and is tried again when another area is
            // added.
            if (entity.navigable.waypointEntities is null)
                EntityCollider2DWaypointUtils.TryReplaceNavigables(entity, m_Areas.GetEntities());
        }
    }
}
