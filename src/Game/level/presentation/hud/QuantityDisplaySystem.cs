/*
 * Writes an amount into a world label whenever a display or a quantity is added, so it does not
 * matter which of the two comes first. For each changed entity, the quantity is sought with
 * FindInParents and the display with FindFirst, as they may sit on different entities.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Displays an entity's quantity on a display at or below the entity.</summary>
public sealed class QuantityDisplaySystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.QuantityDisplay.Added(), GameMatcher.Quantity.Added());

    protected override bool Filter(GameEntity entity) => entity.isQuantityDisplay || entity.hasQuantity;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var counted = GameNodeUtils.FindInParents(entity, contexts.game, static node => node.hasQuantity);
            // If no quantity is found the display shows 0, and without a display nothing is
            // written.
            if (GameNodeUtils.FindFirst(entity, contexts.game, static node => node.isQuantityDisplay) is { } display)
                Show(GameEntityLink.GetLinkedGameObject(display), counted?.quantity.amount ?? 0);
        }
    }

    private static void Show(SceneObject? display, int amount)
    {
        // The var pattern also matches null, so the label needs its own check.
        if (display != null && display.FindBelow<WorldLabel>() is var label && label != null)
            label.Text = StringUtils.FormatNumber(amount);
    }
}
