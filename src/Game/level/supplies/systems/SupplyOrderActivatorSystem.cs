/*
 * Compares whether the level orders a supply with what the activator expects, and sets the
 * entity's object active when the two agree. It runs when the component is added.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows or hides parts of a venue depending on whether anybody in the level orders a supply.</summary>
public sealed class SupplyOrderActivatorSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.SupplyOrderActivator.Added());

    protected override bool Filter(GameEntity entity) => entity.hasSupplyOrderActivator && entity.hasView;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Without a current level there is nothing to compare, so the whole batch keeps its
        // present visibility.
        if (LevelConfigController.Instance.CurrentStartResponse is not { } level)
            return;
        foreach (var entity in entities)
        {
            var activator = entity.supplyOrderActivator;
            // Equality covers both directions: an activator expecting false is shown if the supply
            // is not ordered and hidden if it is.
            EntityGameObjectUtils.SetActive(
                entity, level.IsSupplyOrderedInLevel(activator.supplyId) == activator.activeIfSupplyOrdered);
        }
    }
}
