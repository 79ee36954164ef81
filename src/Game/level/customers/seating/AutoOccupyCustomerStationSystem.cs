/*
 * Seats a ready party without the player's help at stations that carry the auto-occupy tag. A
 * change of customer state, or the removal of an inventory item or lootable, starts a pass, since
 * each can make a party ready or a station free. Filter drops changes while there is no tagged
 * station or ready party, and Execute then resolves each change to a party and passes it to
 * TryAutoSeatCustomerGroup.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Seats the first party in line automatically at certain stations.</summary>
public sealed class AutoOccupyCustomerStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Customers = contexts.game.GetGroup(GameMatcher.CustomerState);

    private readonly Group<GameEntity> m_Stations =
        contexts.game.GetGroup(GameEntityTagMatcher.AllOf(GameEntityTag.AutoOccupyCustomerStation));

    public GameEntity? GetReadyToTravelCustomer() => Array.Find(m_Customers.GetEntities(), IsReady);

    public void TryAutoSeatCustomerGroup(GameEntity party)
    {
        // Takes the first free station in the group's order. If none is free, nothing happens and
        // the party waits for a later trigger.
        var station = Array.Find(
            m_Stations.GetEntities(),
            station => CustomerStationUtils.IsOccupiable(station, m_Context)
                && !InventoryFilterUtils.FoundAnySpawnedLoot(station, m_Context));
        if (station is not null)
            CustomerStationUtils.OccupyUnaided(party, station, m_Context);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.CustomerState.AddedOrRemoved(), GameMatcher.InventoryItem.Removed(),
        GameMatcher.Lootable.Removed());

    /// <summary>
    /// An entity without a customer state, such as a removed item's, only signals that space may be
    /// free, so the ready party is looked up instead.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        m_Stations.Count > 0 && (entity.hasCustomerState ? IsReady(entity) : GetReadyToTravelCustomer() is not null);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            // The party may have been seated by an earlier change.
            var party = entity.hasCustomerState ? entity : GetReadyToTravelCustomer();
            if (party is not null && IsReady(party))
                TryAutoSeatCustomerGroup(party);
        }
    }

    private static bool IsReady(GameEntity party) => CustomerUtils.HasCustomerState(party, CustomerState.ReadyToTravel);
}
