/*
 * Fills in the grid of agents that have none, using the position of their view, and keeps their
 * blocking mask. The filter lets through only entities with a view object, and only while at least
 * one grid is enabled.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Assigns the nearest grid to walkers and obstacles without one.</summary>
public sealed class AssignNavGridsToUndefinedAgentsSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.NavGridAgent.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasNavGridAgent && entity.navGridAgent.navGrid == null
        && GameEntityLink.HasViewObject(entity) && NavGrid.HasEnabledInstances();

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var grid = NavGrid.FindClosestGrid(entity.view.gameObject!.Transform.Position);
            // Null when several grids are enabled and none has a free point. The agent then stays
            // without a grid.
            if (grid != null)
                entity.ReplaceNavGridAgent(grid, entity.navGridAgent.enabledBlockingLayersMask);
        }
    }
}
