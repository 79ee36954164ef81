/*
 * Adds a supply to a party's order sequence when its location changes to a station for which
 * OrderInsertionConfigLoader has an entry. Filter rejects a party whose orders already have that
 * supply, so another visit does not add it again. Execute looks the insertion up once more,
 * because Filter discards most of the result, and replaces the sequence with what Insert returns.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Adds another order for guests who visit certain stations.</summary>
public sealed class InsertOrderOnCustomerVisitedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LocationEntity.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasLocationEntity: true, hasRequestSequenceData: true }
        && TryFindInsertion(entity, out _, out var id)
        && !CustomerPartyUtils.HasSupply(entity.requestSequenceData.partyOrders, id);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
        {
            if (TryFindInsertion(customer, out var before, out var supplyId))
                customer.ReplaceRequestSequenceData(Insert(customer, before, supplyId));
        }
    }

    private static PartyOrder[] Insert(GameEntity customer, int[] before, int supplyId)
    {
        var orders = customer.requestSequenceData.partyOrders;
        // One past the index found: 1 gives 2, directly behind that order, and -1 gives 0, the
        // front.
        var index = PartyOrder.LastPrefixIndexOfSupplyIds(orders, before, skipSelfServe: true) + 1;
        var inserted = SupplyUtils.CreateOrderFromSupplyId(supplyId);
        inserted.isNeverRepeated = customer.hasCoinMeterTarget;
        // Here the supply becomes an order of its own. With three orders and index 1, the result
        // is the first, the new one, then the other two. Other parties get the supply through
        // CloneAndAddSupplyId at that index.
        if (customer.hasCoinMeterTarget || orders.Length == 0)
            return [.. orders[..index], inserted, .. orders[index..]];
        orders = SupplyUtils.CloneAndAddSupplyId(orders, index, supplyId);
        orders[index].isRemote = inserted.isRemote;
        return orders;
    }

    private bool TryFindInsertion(GameEntity customer, out int[] before, out int supplyId)
    {
        (before, supplyId) = ([], 0);
        return StationUtils.GetStation(CustomerUtils.GetStation(customer, m_Context)) is { } station
            && OrderInsertionConfigLoader.Instance.TryFindInsertions(station.id, out before, out supplyId);
    }
}
