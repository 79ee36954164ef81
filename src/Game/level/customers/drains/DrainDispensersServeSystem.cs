/*
 * Counts down the supplies still on their way to a table and pays the party for each one that
 * lands. The end of a supply's fling triggers a run, and the supply's connector leads to its
 * table. Serve then lowers the pendingQuantity stored on the table, and at zero FinishOrder
 * fulfils the table's requests. That countdown must be on the table before the first supply lands,
 * since supplies for tables without it are passed over.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Serves supplies flying from dispensers as they arrive. The order is complete with the last one.</summary>
public sealed class DrainDispensersServeSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Drainers = contexts.game.GetGroup(GameMatcher.DispenserDrainerAbility);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Fling.Removed());

    /// <summary>
    /// Execute reads the connector and Serve the supply, so an entity that has lost either by now
    /// is dropped. Without a drainer in the level, landing supplies are ignored.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasSupply: true, hasConnector: true } && m_Drainers.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var supply in entities)
        {
            var target = m_Context.GetEntityWithId(supply.connector.targetId);
            if (CustomerStationUtils.GetStation(target, m_Context) is { hasDrainedSuppliesIncoming: true } station)
                Serve(supply, station);
        }
    }

    private void Serve(GameEntity supply, GameEntity station)
    {
        var party = GameNodeUtils.FindFirst(station, m_Context, static entity => entity.hasCustomerParty);
        var ability = party is { hasDispenserDrainerAbility: true } ? party.dispenserDrainerAbility : null;
        var config = SupplyUtils.GetConfig(supply);
        // Counts this supply as landed: a pendingQuantity of 3 is stored as 2, then 1, and the
        // third arrival gives 0 and finishes the order.
        var left = station.drainedSuppliesIncoming.pendingQuantity - 1;
        if (left > 0)
        {
            station.ReplaceDrainedSuppliesIncoming(left);
        }
        else
        {
            // A supply is passed on only for a party whose ability drains a single dispenser. With
            // all dispensers drained, or no ability found, the requests keep the supplies they
            // show.
            FinishOrder(station, ability is { drainsAllDispensers: false } ? config : null);
            station.RemoveDrainedSuppliesIncoming();
        }
        if (party is not null && config is not null)
        {
            var payout = PlayerDataController.Instance.GetSupplyLevelPayout(config.id);
            // MathF.Round takes halves to the even number: a payout of 5 at a multiplier of 1.5 is
            // 7.5 and adds 8, while 2.5 would add 2.
            CustomerUtils.AddPendingEarnings(party, (int)MathF.Round((ability?.payoutMultiplier ?? 1) * payout));
        }
        DeliveryUtils.Remove(supply, m_Context);
    }

    /// <param name="taken">Shown on the table if the guests took only one kind of dish.</param>
    private void FinishOrder(GameEntity station, Supply? taken)
    {
        var requests = new List<GameEntity>();
        CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(station, m_Context, requests);
        var guests = GameNodeUtils.FindAlloc(station, m_Context, CustomerUtils.IsInActiveState);
        // With nothing to fulfil or nobody active, the order ends here, and Serve still removes
        // the countdown.
        if (requests.Count == 0 || guests.Count == 0)
            return;
        var list = CustomerRequestLayoutUtils.FindList(station, m_Context);
        foreach (var request in requests)
        {
            if (taken is not null)
                request.ReplaceSupply(taken);
            CustomerRequestLayoutUtils.FulfillRequest(m_Context, list, request, guests);
        }
        DeliveryUtils.FinishCustomersRequests(guests, station, m_Context, DeliveryUtils.kNoOverride);
    }
}
