/*
 * Moves one finished, pending treat from its stand to a table whenever a change may have freed a
 * table or produced a treat. The table is the one a tutorial asks for, or else a random free one
 * without a treat. The item then loses its pending component, the stand starts its cooldown, and
 * the treat is shown at the table and flies there from the stand. Both of the last steps find the
 * stand through the item's location.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Places a treat on a free table for its next party.</summary>
public sealed class PlaceBonusAtEmptyCustomerStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const float FlightSeconds = 0.7f, FlightScale = 1.6f;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.CustomerStation);

    private readonly Group<GameEntity> m_Items = contexts.game.GetGroup(
        GameMatcher.AllOf(GameMatcher.PendingCustomerBonusItem, GameMatcher.CustomerPlacementBonus));

    /// <summary>
    /// Besides a new treat, these are events that can free a table: guests coming, going or
    /// changing state, and items or loot being removed.
    /// </summary>
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.CustomerPlacementBonus.Added(), GameMatcher.CustomerState.AddedOrRemoved(),
        GameMatcher.InventoryItem.Removed(), GameMatcher.Lootable.Removed());

    /// <summary>
    /// The entity is just a cue, so the conditions concern the level as a whole: it isn't ending, a
    /// treat waits and some table can be occupied.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        !m_Context.hasLevelEndDelay && m_Items.Count > 0
        && CustomerStationUtils.IsAnyOccupiable(m_Stations.GetEntities(), m_Context);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var stations = m_Stations.GetEntities();
        // Takes one treat per run, however many wait. If no table qualifies, it returns before
        // changing anything, so the treat stays pending for a later trigger.
        if (m_Items.First is not { } item
            || (TryFindCustomerStationForTutorial(stations) ?? TryPickEmptyCustomerStation(stations, m_Context))
                is not { } station)
            return;
        // Takes the item out of m_Items, so the next run can't place it a second time.
        item.RemovePendingCustomerBonusItem();
        StartStationCooldown(item);
        // The treat may have been hidden while it was held on the stand.
        EntityGameObjectUtils.SetActive(item, true);
        SpawnLootSystem.PlaceLootAtSpawnLocation(station, item, m_Context);
        item.ReplaceQuantity(1);
        // Must follow the placement, because the flight ends at the position the item has now.
        FlyFromStand(item);
        AudioManager.Instance.PlaySound(
            item.customerPlacementBonus.placeItemSfx, obj: GameEntityLink.GetLinkedGameObject(item));
    }

    /// <summary>
    /// Returns null without an override or a table of that name, and the caller then picks a random
    /// one.
    /// </summary>
    private static GameEntity? TryFindCustomerStationForTutorial(GameEntity[] stations) =>
        TutorialVariables.TryGetOverride(TutorialState.CustomerStationForBonusItem, out string name)
            ? Array.Find(
                stations, station => GameEntityLink.HasViewObject(station) && station.view.gameObject!.Name == name)
            : null;

    private static GameEntity? TryPickEmptyCustomerStation(GameEntity[] stations, GameContext context)
    {
        // A table can be free of guests and still hold an earlier treat, so both are checked to
        // avoid two treats at one table.
        var free = Array.FindAll(
            stations,
            station => CustomerStationUtils.IsOccupiable(station, context)
                && !GameNodeUtils.FoundAny(station, context, static entity => entity.hasCustomerPlacementBonus));
        return free.Length == 0 ? null : free[RandomUtils.GlobalRNG.Range(0, free.Length)];
    }

    /// <summary>Shows which table has been chosen.</summary>
    private void FlyFromStand(GameEntity item)
    {
        var shown = GameEntityLink.GetLinkedTransform(item);
        var stand = GameEntityLink.GetLinkedTransform(m_Context.GetEntityWithId(item.locationEntity.locationEntityId));
        if (shown == null || stand == null)
            return;
        // The current position and scale are the end values, and From sets the start. A treat of
        // scale 0.5 starts at 1.6 * 0.5 = 0.8 and shrinks to 0.5 as it lands.
        shown.TweenPosition(shown.Position, FlightSeconds).From(stand.Position).WithEase(Ease.InOutQuadratic);
        shown.TweenScale(shown.LocalScale, FlightSeconds).From(FlightScale * shown.LocalScale).WithEase(Ease.InCubic);
    }

    /// <summary>Starts the cooldown, after which the stand can be used again.</summary>
    private void StartStationCooldown(GameEntity item)
    {
        if (m_Context.GetEntityWithId(item.locationEntity.locationEntityId) is not { } generator)
            return;
        // A treat that was held leaves through HoldReleased. One placed without being held goes
        // straight to Processing. Both paths lead to WaitingForRequest, the state in which the
        // stand accepts a visit again.
        var state = StationUtils.IsInState(generator, StationState.Holding)
            ? StationState.HoldReleased
            : StationState.Processing;
        StationUtils.ProcessStationTimer(generator, m_Context);
        StationUtils.PassThrough(generator, state, StationState.WaitingForRequest);
    }
}
