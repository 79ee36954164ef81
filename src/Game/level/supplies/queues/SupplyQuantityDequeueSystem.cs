/*
 * Hands out what a helper process has finished once its countdown is gone. The system runs when a
 * countdown ends or a container is added to a place on the helper's counter, so units that found
 * no room get another chance. Execute takes the first finished process and picks one route:
 * DoAutoServe for guests, Store for a matching stock, or PlaceOn for the counter. Each route
 * reduces or clears the process as its units leave; units that cannot be placed stay in it.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Distributes the helper's finished supplies: to the counter, a stock, or directly to guests.</summary>
public sealed class SupplyQuantityDequeueSystem : ObservableReactiveSystem<GameEntity>
{
    private readonly GameContext m_Context;
    private readonly Group<GameEntity> m_Prepared;
    private readonly Group<GameEntity> m_Stocks;
    private readonly Group<GameEntity> m_BoostStarted;
    private readonly Group<GameEntity> m_CustomerStations;

    public SupplyQuantityDequeueSystem(Contexts contexts) : base(contexts.game)
    {
        m_Context = contexts.game;
        // A process that is still counting down is not in this group, so a run triggered by the
        // counter cannot hand out its units early.
        m_Prepared = m_Context.GetGroup(
            GameMatcher.AllOf(GameMatcher.VenueHelperProcess).NoneOf(GameMatcher.Countdown));
        m_Stocks = m_Context.GetGroup(
            GameMatcher.AllOf(GameMatcher.SupplyStation, GameMatcher.Quantity, GameMatcher.StationConfig));
        m_BoostStarted = m_Context.GetGroup(GameMatcher.HelperBoostStart);
        m_CustomerStations = m_Context.GetGroup(GameMatcher.CustomerStation);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed(), GameMatcher.Container.Added());

    /// <summary>
    /// Entities with a container matter only as places that the counter's queue fills; others must
    /// be the helper process itself, which ignores countdowns ending elsewhere.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity.hasContainer
        ? SupplyDequeueSystem.QueueContains(m_Context.venueHelperSupplyStationsEntity, entity, m_Context)
        : entity.isVenueHelperProcess;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_Prepared.First is not { hasQuantity: true, quantity.amount: > 0 } process
            || SupplyUtils.GetConfig(process) is not { } supply)
            return;
        // The order sets the priority: a supply marked isAutoServe never reaches a stock or the
        // counter, and a matching stock is preferred to the counter. If no route applies, the
        // process keeps its units.
        if (supply.isAutoServe)
            DoAutoServe(process, supply);
        else if (Array.Find(m_Stocks.GetEntities(), stock => IsStockOf(stock, supply)) is { } stock)
            Store(process, stock);
        else if (m_Context.venueHelperSupplyStationsEntity is { } counter)
            PlaceOn(counter, process, supply);
    }

    private static bool IsStockOf(GameEntity station, Supply supply) =>
        StationUtils.GetSupplyForStationOutputOrAssert(station)?.id == supply.id;

    private void Store(GameEntity process, GameEntity stock)
    {
        // The stock takes the whole amount at once, for example 3 + 2 = 5, which is why the
        // process is then cleared rather than reduced unit by unit.
        stock.ReplaceQuantity(stock.quantity.amount + process.quantity.amount);
        ClearVenueHelperProcessSystem.ClearProcess(process, m_Context);
    }

    /// <summary>Places all units on the counter, or none.</summary>
    private void PlaceOn(GameEntity counter, GameEntity process, Supply supply)
    {
        if (!counter.hasSupplyQueue)
        {
            DebugUtils.LogError(
                "venueHelperSupplyStations does not have a supplyQueue component!  Make sure the "
                + "supplyQueueComponentView is attached to the helper station and is referencing the correct instant "
                + "supply stations.", maxRepetitions: 1);
            return;
        }
        var count = process.quantity.amount;
        var free = ContainerUtils.GetNumEmptyContainers(counter.supplyQueue.containerIds, m_Context);
        // Units already pending will take free places first, so they are subtracted. With 4 places
        // free, 2 units pending and 3 finished, only 2 places remain and nothing is placed.
        if (free - counter.supplyQueue.pendingIds.Count < count)
        {
            if (m_BoostStarted.Count > 0)
                EndHelperBoostSystem.EndHelperBoostEarly();
            HelperUtils.AddSpeechBubble(m_Context, "HelperBoostClearCounter");
            return;
        }
        // Read before the loop, like count, because each round passes the process to
        // TryDecrementSupply and the remaining units must not depend on what that changes.
        var isInstant = process.isHelperBoostActive;
        for (var i = 0; i < count; i++)
        {
            // Each unit is an entity of its own without a Quantity, so Enqueue adds its id to the
            // queue instead of merging it into a waiting stack.
            var unit = m_Context.CreateEntity();
            unit.AddSupply(supply);
            unit.isHelperInstant = isInstant;
            SupplyDequeueSystem.Enqueue(counter, unit, m_Context);
            ClearVenueHelperProcessSystem.TryDecrementSupply(process, supply.id, isRemovingEarly: false, m_Context);
        }
    }

    private void DoAutoServe(GameEntity process, Supply supply)
    {
        HelperUtils.HideSpeechBubble(m_Context, HelperUtils.ServesHimself);
        var waiting = m_CustomerStations.GetEntities()
            .Where(station => CustomerStationUtils.HasAnyExactRequestMatchForDeliverer(process, station, m_Context))
            .Select(Describe)
            .OfType<AutoServePriorityInfo>()
            .OrderByDescending(info => info.isCutsInLine)
            .ThenBy(info => info.autoServeIndex);
        // The array fixes the order before the first delivery changes any requests. Each station
        // gets at most one unit per run.
        foreach (var info in waiting.ToArray())
        {
            // Serving an earlier guest may have used up the process, in which case the remaining
            // guests get nothing.
            if (!process.isEnabled || !process.isVenueHelperProcess)
                return;
            // A delivered unit is destroyed, while the process may have more units.
            var unit = m_Context.CreateEntity();
            unit.AddSupply(supply);
            // The process loses a unit only if the delivery succeeds, so a refused one costs
            // nothing.
            if (DeliveryUtils.TryDeliverSupplies(unit, info.customerStationEntity, m_Context))
                ClearVenueHelperProcessSystem.TryDecrementSupply(
                    process, supply.id, isRemovingEarly: false, m_Context);
            // A refused unit still exists and would be left behind, whereas a delivered one is
            // already gone and must not be destroyed again.
            if (unit.isEnabled)
                unit.Destroy();
        }
    }

    /// <summary>
    /// Returns null for a station without a matching request list, which OfType then drops. A list
    /// without an index sorts last among its equals: with A at 2, B without an index and C at 5 but
    /// cutting in line, the order is C, A, B.
    /// </summary>
    private AutoServePriorityInfo? Describe(GameEntity station) =>
        GameNodeUtils.FindFirst(station, m_Context, CustomerUtils.IsRequestListWithTicketsEnabled) is { } list
            ? new AutoServePriorityInfo(
                station, list.isCutsInLine, list.hasAutoServeIndex ? list.autoServeIndex.index : int.MaxValue)
            : null;

    /// <summary>Sorts guests for automatic serving: those who cut in line first, then by order time.</summary>
    private sealed record AutoServePriorityInfo(
        GameEntity customerStationEntity, bool isCutsInLine, int autoServeIndex);
}
