/*
 * Clears trays after a party goes, or when targets or a request sequence change. The entities from
 * the trigger are not used: one change makes Execute check every tray, comparing what it holds
 * with what its guest still requests.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Removes dishes from a tray that its guest no longer wants.</summary>
public sealed class OrderCollectorStationTrashSuppliesSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Collectors = contexts.game.GetGroup(GameMatcher.OrderCollectorStation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.CustomerParty.Removed(), GameMatcher.TargetEntities.AddedOrRemoved(),
        GameMatcher.RequestSequenceData.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var collector in m_Collectors.GetEntities())
            Clear(collector);
    }

    private void Clear(GameEntity collector)
    {
        var (surplus, requested) = (new List<int>(), new List<int>());
        // Without a guest or service point the requested list stays empty, so nothing on the tray
        // is covered by a request.
        if (OrderCollectorStationUtils.GetOrderCollectorStationTargetCustomer(collector) is { } customer
            && CustomerServicePointUtils.GetParentCustomerServicePoint(m_Context, customer) is { } servicePoint)
            CustomerServicePointUtils.GetRequestedSupplyIdsForServicePoint(m_Context, servicePoint, requested);
        OrderCollectorStationUtils.GetStationSupplyIds(m_Context, collector, surplus);
        OrderCollectorStationUtils.EliminateSatisfiedSupplyIdRequests(surplus, requested);
        // Removes one supply per entry: with 4 and 7 left in surplus, one of each goes, even if
        // the tray holds another 4. For an id listed twice, this relies on Remove taking the first
        // supply out of the children at once.
        foreach (var id in surplus)
        {
            var supply = GameNodeUtils.GetChildren(collector, m_Context)
                .Find(child => DeliveryUtils.HasSupply(child) && EntitySupplyUtils.GetSupplyId(child) == id);
            EntityAssetPoolerUtils.Remove(supply);
        }
    }
}
