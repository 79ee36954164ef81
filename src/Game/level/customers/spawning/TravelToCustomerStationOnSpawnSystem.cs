/*
 * Picks up parties at the moment their party index is removed, which SpawnCustomerSystem does as
 * they enter, and sends each to a random unreserved station. It works only where there is no line.
 * A party that finds no station is put back by triggering the same event again.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sends an arriving party directly to a free place at the counter.</summary>
public sealed class TravelToCustomerStationOnSpawnSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly CustomerDestination m_CustomerDestination = new(contexts.game);
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.CustomerStation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.SpawnCustomerPartyIndex.Removed());

    protected override bool Filter(GameEntity entity) =>
        entity is { isEnabled: true, hasSpawnCustomerPartyIndex: false } && CustomerUtils.IsInLineState(entity)
        && !m_CustomerDestination.HasLine;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
        {
            // Searched anew for each customer, since sending the previous one may have reserved a
            // station.
            if (GetUnreservedCustomerStation() is not { } station)
            {
                TryAgainNextFrame(customer);
                continue;
            }
            customer.ReplaceCustomerState(CustomerState.ReadyToTravel);
            DestinationQueue.SendTo(customer, station, m_Context);
        }
    }

    private static void TryAgainNextFrame(GameEntity customer)
    {
        // Adding and removing the component leaves the party as it was, but raises the Removed
        // event that the trigger collects. Without it, nothing here would look at this party
        // again. The values do not matter, as they are gone at once.
        customer.AddSpawnCustomerPartyIndex(-1, -1);
        customer.RemoveSpawnCustomerPartyIndex();
    }

    private GameEntity? GetUnreservedCustomerStation()
    {
        // Shuffles a copy, so that the array handed out by the group keeps its order.
        GameEntity[] stations = [.. m_Stations.GetEntities()];
        RandomUtils.Shuffle(stations);
        return Array.Find(stations, m_CustomerDestination.IsCustomerStationUnreserved);
    }
}
