/*
 * Gives a dirty room a request list of its cleaning supplies and lets it wait for them, once no
 * loot or customer is left there. The triggers are only hints that something has gone: each makes
 * the system check the stations that have a state, and Execute does not use the entities it is
 * given.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Makes an untidy room request cleaning as soon as it contains no more loot.</summary>
public sealed class CleaningRequestStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.StationState);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.CustomerState.Removed(), GameMatcher.InventoryItem.Removed(),
        GameMatcher.LocationEntity.Removed(), GameMatcher.Lootable.Removed());

    /// <summary>
    /// One station that qualifies is enough to let the entity pass; Execute then finds them all
    /// with the same predicate.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        !m_Context.hasLevelEndDelay && Array.Exists(m_Stations.GetEntities(), CanRequestCleaning);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in Array.FindAll(m_Stations.GetEntities(), CanRequestCleaning))
        {
            var list = CustomerStationUtils.CreateRequestList(station, m_Context, GetCleaningSupplies(station));
            list.isNeedsRequestList = false;
            list.ReplaceRequestList(newTicketsEnabled: false);
            // Leaving RoomDirty makes CanRequestCleaning fail from now on, so the next trigger
            // does not create a second list.
            StationUtils.ReplaceStationState(station, StationState.WaitingForRequest);
            // Clicked ahead, after the last thing that the guests wanted.
            if (DestinationUtils.Forget(station, m_Context))
                EarlyTapUtils.Keep(station);
        }
    }

    /// <summary>
    /// A missing result becomes an empty array, which makes CanRequestCleaning fail, so no empty
    /// list is created.
    /// </summary>
    private static int[] GetCleaningSupplies(GameEntity station) =>
        StationUtils.GetIngredientIdsWithNoOutputForStation(station, excludesBindToCustomerStation: true) ?? [];

    private bool CanRequestCleaning(GameEntity station) =>
        StationUtils.IsInState(station, StationState.RoomDirty)
        && StationUtils.FindCleaningRequestStation(station, m_Context) is not null
        && !InventoryFilterUtils.FoundAnySpawnedLoot(station, m_Context)
        && !CustomerUtils.FoundPresentCustomer(station, m_Context)
        && GetCleaningSupplies(station).Length > 0;
}
