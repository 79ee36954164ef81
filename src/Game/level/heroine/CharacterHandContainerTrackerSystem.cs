/*
 * Reacts when a container gets its component and, if an attendant is above it in the node tree,
 * changes the item inside. Filter guarantees an occupant with a configured supply, which Execute
 * relies on. Food is replaced by a new entity, while other items keep theirs and have their view
 * altered.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Adjusts supplies in the heroine's hands: food gets a plate, everything else is scaled down, and on a cart it is also
/// placed lower.
/// </summary>
public sealed class CharacterHandContainerTrackerSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const float CartDepth = 0.25f;

    private static readonly Vector3 s_SizeInHand = new(0.75f, 0.75f, 1);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Container.Added());

    /// <summary>
    /// Occupants flagged as plates are left as they are.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        ContainerUtils.GetOccupant(entity, contexts.game)
            is { hasSupply: true, supply.config: not null, isPlate: false }
        && FindCarrier(entity) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var hand in entities)
        {
            var item = ContainerUtils.GetOccupant(hand, contexts.game)!;
            if (item.supply.config is { supplyType: Supply.SupplyType.Food } food)
            {
                // The replacement is spawned from the old item's configuration before that item is
                // removed.
                EntitySupplyUtils.SpawnInContainer(hand, food, contexts.game, AssetInBundle.kSupplyWithPlate);
                EntityAssetPoolerUtils.Remove(item);
            }
            else if (GameEntityLink.HasViewObject(item))
            {
                // Scale is set outright, but the cart offset is subtracted from the current
                // height: an item at 0.1 ends at -0.15.
                var place = item.view.gameObject!.Transform;
                place.LocalScale = s_SizeInHand;
                if (FindCarrier(hand) is not { hasCart: true })
                    continue;
                place.LocalPosition = new Vector3(place.LocalPosition.X, place.LocalPosition.Y - CartDepth, 0);
                SupplyStackerUtils.SwitchToSprite(item);
            }
        }
    }

    /// <summary>
    /// Returns the attendant above the hand, or null for containers elsewhere, such as on stations.
    /// </summary>
    private GameEntity? FindCarrier(GameEntity hand) =>
        GameNodeUtils.FindInParents(hand, contexts.game, static above => above.isAttendant);
}
