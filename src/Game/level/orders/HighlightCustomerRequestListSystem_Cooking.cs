/*
 * Works out which dishes could be handed out now and which party would get them, whenever the
 * state, requests, stock or happiness it watches changes. Execute pools the ids that
 * FindServableIds returns for the feeder stations, lets FindNextDishes match them to customers
 * through the collectors, and writes the result onto the parties. NextDishes and the layout
 * override are set and removed in the same pass, so a party without a match loses both.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Cooking venues: highlights what is ready in the bubbles of the guests who would get it.</summary>
public sealed class HighlightCustomerRequestListSystem_Cooking(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Feeders = contexts.game.GetGroup(GameMatcher.OrderCollectorFeederStation);
    private readonly Group<GameEntity> m_Collectors = contexts.game.GetGroup(GameMatcher.OrderCollectorStation);
    private readonly Group<GameEntity> m_Customers =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.CustomerState));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.CustomerState.Added(), GameMatcher.CustomerRequestListState.Added(),
        GameMatcher.Quantity.Added(), GameMatcher.Supply.Added(), GameMatcher.StationState.Added(),
        GameMatcher.Happiness.Added());

    /// <summary>
    /// Which entity changed does not matter, because Execute rereads all three groups.
    /// </summary>
    protected override bool Filter(GameEntity entity) => true;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var next = OrderCollectorStationUtils.FindNextDishes(
            m_Context, m_Collectors.GetEntities(), [.. m_Feeders.GetEntities().SelectMany(FindServableIds)]);
        foreach (var customer in m_Customers.GetEntities())
        {
            var isLit = next.TryGetValue(customer, out var dishes);
            if (isLit)
                customer.ReplaceNextDishes(dishes!);
            else if (customer.hasNextDishes)
                customer.RemoveNextDishes();
            // Added only if absent and removed only if present:
            // LayoutRequestsOnCustomerStateSystem reacts to both events, so an unchanged highlight
            // must not cause another layout.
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
        // Fallback for a station that reports no ids of its own. Id 7 with a quantity of 3 gives
        // 7, 7, 7, and without a quantity a single 7; an id of 0 or less gives nothing.
        var id = StationUtils.FindStationSupplyIdOrRecipeOutputId(feeder, m_Context);
        return id > 0 ? Enumerable.Repeat(id, feeder.hasQuantity ? feeder.quantity.amount : 1) : [];
    }
}
