using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Cooking venues: highlights a bubble while something that it requests is ready.</summary>
public sealed class HighlightCustomerRequestListSystem_Cooking(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Feeders = contexts.game.GetGroup(GameMatcher.OrderCollectorFeederStation);
    private readonly Group<GameEntity> m_Customers =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.CustomerState));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.CustomerState.Added(), GameMatcher.CustomerRequestListState.Added(),
        GameMatcher.Quantity.Added(), GameMatcher.Supply.Added());

    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var ready = new List<int>();
        foreach (var feeder in m_Feeders.GetEntities())
            GameNodeUtils.Visit(feeder, m_Context, entity => AddServableIds(entity, ready));
        foreach (var customer in m_Customers.GetEntities())
        {
            var isLit = CanBeServed(customer, ready);
            if (isLit && !customer.hasCustomerRequestLayoutOverride)
                customer.AddCustomerRequestLayoutOverride(CustomerState.RequestingSomethingHeld);
            else if (!isLit && customer.hasCustomerRequestLayoutOverride)
                customer.RemoveCustomerRequestLayoutOverride();
        }
    }

    private static void AddServableIds(GameEntity entity, List<int> ids)
    {
        if (SupplyUtils.GetConfig(entity) is { } supply && !entity.hasFlyTo)
            ids.Add(supply.id);
        if (entity.hasBaseIngredientStation)
            ids.Add(entity.baseIngredientStation.supplyId);
        if (StationUtils.GetStation(entity) is not { } station || StationUtils.IsOutOfStock(entity)
            || entity is { hasCountdown: true, countdown.totalTime: > 0 })
            return;
        ids.AddRange(station.recipes.Select(static recipe => recipe.supplyId).Where(static id =>
            StaticConfigController.Instance.GetSupplyById(id) is { composition.Length: <= 1 }));
    }

    private bool CanBeServed(GameEntity customer, List<int> ready)
    {
        if (!CustomerUtils.IsWaitingForRequest(customer)
            || CustomerServicePointUtils.GetParentCustomerServicePoint(m_Context, customer) is not { } servicePoint)
            return false;
        var requested = new List<int>();
        CustomerServicePointUtils.GetRequestedSupplyIdsForServicePoint(m_Context, servicePoint, requested);
        return requested.Exists(ready.Contains);
    }
}
