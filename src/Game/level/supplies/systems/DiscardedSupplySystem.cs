/*
 * Reacts when a supply entity is marked as discarded. Each receiver whose station has that
 * supply's config as its primary output first gains the supply's units, then the entity goes to
 * the pooler for removal.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Removes discarded supplies. Some stations take them back into stock.</summary>
public sealed class DiscardedSupplySystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Receivers =
        contexts.game.GetGroup(GameEntityTagMatcher.AllOf(GameEntityTag.DiscardedSupplyReceiver));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Discarded.Added());

    protected override bool Filter(GameEntity entity) => entity.hasSupply;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var supply in entities)
        {
            foreach (var receiver in m_Receivers.GetEntities())
            {
                // A match adds the full units rather than a share: with 2 units, matching
                // receivers holding 3 and 0 end at 5 and 2. One without a quantity component is
                // skipped.
                if (receiver.hasQuantity && StationUtils.GetStation(receiver) is { } station
                    && StationUtils.GetPrimarySupplyForStationIdOutput(station.id) is { } output
                    && output == supply.supply.config)
                    receiver.ReplaceQuantity(receiver.quantity.amount + SupplyUtils.GetUnits(supply));
            }
            // Comes last because the loop above still reads the config and units from the supply.
            EntityAssetPoolerUtils.Remove(supply);
        }
    }
}
