using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Cooking venues: highlights what is ready or in work in the bubbles of the guests who would get it.</summary>
public sealed class HighlightCustomerRequestListSystem_Cooking(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Feeders = contexts.game.GetGroup(GameMatcher.OrderCollectorFeederStation);
    private readonly Group<GameEntity> m_Inputs = contexts.game.GetGroup(GameMatcher.SupplyInputStation);
    private readonly Group<GameEntity> m_Collectors = contexts.game.GetGroup(GameMatcher.OrderCollectorStation);
    private readonly Group<GameEntity> m_Customers =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.CustomerState));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.CustomerState.Added(), GameMatcher.CustomerRequestListState.Added(),
        GameMatcher.Quantity.Added(), GameMatcher.Supply.Added(), GameMatcher.StationState.Added(),
        GameMatcher.Happiness.Added());

    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var trays = m_Collectors.GetEntities();
        var ready = m_Feeders.GetEntities().SelectMany(FindServableIds).ToList();
        var next = OrderCollectorStationUtils.FindNextDishes(m_Context, trays, ready);
        // What is ready is given away first.
        var all = OrderCollectorStationUtils.FindNextDishes(
            m_Context, trays, [.. ready, .. m_Inputs.GetEntities().SelectMany(FindIdsInWork)]);
        foreach (var customer in m_Customers.GetEntities())
        {
            var isLit = next.TryGetValue(customer, out var dishes);
            if (all.TryGetValue(customer, out var allDishes))
                customer.ReplaceNextDishes(dishes ?? [], allDishes[(dishes?.Count ?? 0)..]);
            else if (customer.hasNextDishes)
                customer.RemoveNextDishes();
            if (isLit && !customer.hasCustomerRequestLayoutOverride)
                customer.AddCustomerRequestLayoutOverride(CustomerState.RequestingSomethingHeld);
            else if (!isLit && customer.hasCustomerRequestLayoutOverride)
                customer.RemoveCustomerRequestLayoutOverride();
        }
    }

    /// <summary>Returns what taps on the station would serve now, an id for each piece.</summary>
    private IEnumerable<int> FindServableIds(GameEntity feeder)
    {
        if (!StationUtils.CanStationSendSupplies(feeder, m_Context))
            return [];
        var ids = new List<int>();
        OrderCollectorStationUtils.GetStationSupplyIdsExcludingFlyTo(m_Context, feeder, ids);
        if (ids.Count > 0)
            return ids;
        var id = StationUtils.FindStationSupplyIdOrRecipeOutputId(feeder, m_Context);
        return id > 0 ? Enumerable.Repeat(id, feeder.hasQuantity ? feeder.quantity.amount : 1) : [];
    }

    /// <summary>Returns what the food on a station, or on its way there, becomes without another ingredient.</summary>
    private IEnumerable<int> FindIdsInWork(GameEntity station)
    {
        var id = InputStationUtils.GetSupplyIdForInputStation(m_Context, station);
        if (id == 0 || !station.hasModStation)
            return id == 0 || FlyToUtils.AreNoEntitiesFlyingTo(m_Context, station, ignoreFlyFinished: false) ? [] : [id];
        var work = station.modStation;
        while (ModStationUtils.GetModActionForSupplyId(work.modActions, id).modId is > 0 and var made)
            id = made;
        if (ModStationUtils.GetModActionForSupplyId(work.outputModActions, id).modId is > 0 and var output)
            id = output;
        if (ModStationUtils.FindInputStationForSupplyId(m_Context, id) is not { } destination)
            return [];
        var below = InputStationUtils.GetSupplyIdForInputStation(m_Context, destination);
        var dish = below == 0 ? null : SupplyModUtils.Mod(below, id, SupplyModUtils.ModOperationType.Composite);
        return Enumerable.Repeat(dish?.id ?? id, Math.Max(work.outputQuantityConfig.outputQuantity, 1));
    }
}
