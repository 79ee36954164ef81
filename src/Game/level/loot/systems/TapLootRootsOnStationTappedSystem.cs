/*
 * Hands a tap or swipe on a selected entity over to the first loot root found from it, then takes
 * the input off the entity. The filter has already checked that there is a loot root, so the
 * lookup in Execute relies on finding one.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Collects the first pile on a tapped table. The tap has no other effect.</summary>
public sealed class TapLootRootsOnStationTappedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        CustomerLootUtils.GetSelectedLootTrigger(context);

    protected override bool Filter(GameEntity entity) =>
        CustomerLootUtils.IsSelected(entity) && InventoryFilterUtils.FoundAnyLootRoot(entity, contexts.game);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            var pile = GameNodeUtils.FindFirst(entity, contexts.game, InventoryFilterUtils.HasLootRoot)!;
            if (entity.isTapped)
            {
                pile.isTapped = true;
                entity.isTapped = false;
            }
            // Tested independently of the tap, so an entity that carries both passes on both.
            if (entity.hasSwiped)
            {
                pile.ReplaceSwiped(entity.swiped.touchedEntity);
                entity.RemoveSwiped();
            }
        }
    }
}
