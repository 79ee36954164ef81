/*
 * Turns touches on feeder stations into dishes sent to the trays. Execute either notes the time of
 * a touch that may become a refill, or goes straight to HandleTapOnFeederStation. A noted touch is
 * settled when its swipe component is removed, and counts as a tap if it was short enough.
 * Handling a tap offers the first resting dish to the collectors; if that is not accepted, Explain
 * gives the reason and FeederStations may send a new supply. The discard button that Explain
 * creates calls back into DiscardFeederStationSupplies and keeps asking IsUnwanted.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Serves a finished dish on a tap. If nobody wants it, the cook says what is missing, or the dish can be thrown away.
/// Where a longer touch refills, the dish is only served once the finger has left.
/// </summary>
public sealed class UseOrderCollectorFeederStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Collectors = contexts.game.GetGroup(GameMatcher.OrderCollectorStation);
    /// <summary>
    /// Feeder stations that take supplies but do not modify them. They serve only as a source in
    /// the search for a missing ingredient.
    /// </summary>
    private readonly Group<GameEntity> m_WarmingStations = contexts.game.GetGroup(GameMatcher
        .AllOf(GameMatcher.SupplyInputStation, GameMatcher.OrderCollectorFeederStation)
        .NoneOf(GameMatcher.ModStation));

    /// <summary>Touched stations that may be about to be refilled, with the game time of the touch.</summary>
    private readonly Dictionary<GameEntity, double> m_Touched = [];

    /// <summary>Returns whether the player has added anything to the station's own supplies.</summary>
    public static bool ContainsAnyManuallyAddedSupply(GameEntity stationEntity, List<int> feederStationSupplyIds) =>
        feederStationSupplyIds.Count > 0
        && (!stationEntity.hasEmptyStationSupplySpawner
            || feederStationSupplyIds.Exists(id => id != stationEntity.emptyStationSupplySpawner.supplyIdToSpawn));

    public static void DiscardFeederStationSupplies(GameEntity feederStationEntity)
    {
        // The button's callback passes nothing but the entity, so the context comes from the
        // shared instance.
        var (context, supplies) = (Contexts.sharedInstance.game, new List<GameEntity>());
        OrderCollectorStationUtils.GetStationSupplyEntitiesExcludingFlyTo(context, feederStationEntity, supplies);
        foreach (var supply in supplies)
            EntityAssetPoolerUtils.Remove(supply, destroyObjectIfNotInPool: false);
        ModStationUtils.VacateStation(feederStationEntity);
    }

    /// <summary>
    /// The removal of Swiped reports the end of a touch noted in Execute; without it a short touch
    /// on a refillable station would never serve. The last trigger catches a station that becomes a
    /// feeder while it is tapped.
    /// </summary>
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(
            context, GameMatcher.Tapped.Added(), GameMatcher.Swiped.Removed(),
            GameMatcher.OrderCollectorFeederStation.Added());

    /// <summary>
    /// A noted station has to pass without isTapped, since the flag may be gone when the finger
    /// leaves.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.isOrderCollectorFeederStation && (entity.isTapped || m_Touched.ContainsKey(entity))
        && FlyToUtils.OriginEntityIsLinkedToAnyDestinationEntity(entity, m_Collectors.GetEntities());

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            // Serving is put off here because the touch may still turn into a refill. A new tap
            // overwrites the noted time.
            if (station is { isTapped: true, hasSwiped: true } && CanBeRefilled(station))
                m_Touched[station] = Runtime.Clock.GameTime;
            else if (station.isTapped || WasTapped(station))
                HandleTapOnFeederStation(station);
        }
    }

    private bool CanBeRefilled(GameEntity station) => station.hasFullRefillStationTapHoldFill
        && StationUtils.HasEmptySupplySlots(station, m_Context, StationUtils.IsSupplySlot);

    /// <summary>
    /// The order of the tests matters. While the swipe lasts, the note is kept; afterwards it is
    /// removed whatever the duration, so one touch serves at most once. A touch of exactly
    /// ShortestHold already counts as a hold.
    /// </summary>
    private bool WasTapped(GameEntity station) =>
        !station.hasSwiped && m_Touched.Remove(station, out var since)
        && Runtime.Clock.GameTime - since < FullRefillStationTapHoldFillSystem.ShortestHold;

    private void HandleTapOnFeederStation(GameEntity station)
    {
        if (!StationUtils.CanStationSendSupplies(station, m_Context))
            return;
        var (collectors, supplies) = (m_Collectors.GetEntities(), new List<GameEntity>());
        OrderCollectorStationUtils.GetStationSupplyEntitiesExcludingFlyTo(m_Context, station, supplies);
        // Only the first dish is offered. The list is also empty while anything is flying to the
        // station, which leads to the other branch, as do the results Ingredient and CustomerBusy.
        if (supplies is [var first, ..] && OrderCollectorStationUtils.TrySendSupplyToOrderCollectorStations(
            m_Context, collectors, first) == OrderCollectorSendSupplyResult.Acceptable)
        {
            station.isTapped = false;
        }
        else
        {
            Explain(station, collectors);
            FeederStations.TrySendNewSupply(m_Context, station, collectors);
        }
    }

    private void Explain(GameEntity station, GameEntity[] collectors)
    {
        var missing = FindMissing(station, collectors);
        // A missing ingredient takes precedence, so the discard button is offered only when no
        // addition would make the dish wanted.
        if (missing != SupplyUtils.kNone)
        {
            HelperUtils.AddSupplySpeechBubble(
                m_Context, missing, "Cooking:MissingModStep",
                [StringManager.Instance.GetString(StaticConfigController.Instance.GetSupplyById(missing)!.locIdName)]);
        }
        else if (IsUnwanted(station))
        {
            var bin = VenueClientConfigManager.Instance.GetCustomTrashcanWidgetPath();
            // IsUnwanted is passed on as the condition for keeping the button, so the button
            // disappears once a tray accepts the dish. Without a valid path there is no button.
            if (bin.IsValid)
                WidgetUtils.CreateWidget(
                    m_Context, bin.bundle!, bin.name!, station, DiscardFeederStationSupplies, IsUnwanted);
        }
    }

    /// <summary>
    /// Shared by the speech bubble and IsUnwanted, so that both judge a missing ingredient in the
    /// same way.
    /// </summary>
    private int FindMissing(GameEntity station, GameEntity[] collectors)
    {
        var servicePoints = new List<GameEntity>();
        OrderCollectorStationUtils.GetServicePointEntities(collectors, servicePoints);
        return SupplyUtils.FindMissingIngredientIdFromSelectedEntity(
            m_Context, servicePoints, m_WarmingStations.GetEntities(), station);
    }

    /// <summary>Returns whether the station holds a dish that nobody can be served now, even with another topping.</summary>
    private bool IsUnwanted(GameEntity station)
    {
        var (ids, collectors) = (new List<int>(), m_Collectors.GetEntities());
        OrderCollectorStationUtils.GetStationSupplyIdsExcludingFlyTo(m_Context, station, ids);
        // ContainsAnyManuallyAddedSupply must come before ids[0], because it is false for an empty
        // list. If the station spawns supply 5 itself, a lone 5 is not offered for discarding, but
        // 5 with 8 may be. Only the first id is compared, just as only the first dish is offered
        // on a tap. A tray that answers CustomerBusy does not count as wanting the dish.
        return station.hasDiscardStation && !m_Context.hasLevelEndDelay && ContainsAnyManuallyAddedSupply(station, ids)
            && !Array.Exists(collectors, collector => OrderCollectorStationUtils.CanOrderCollectorStationAcceptSupplyId(
                m_Context, collector, ids[0]) == OrderCollectorSendSupplyResult.Acceptable)
            && FindMissing(station, collectors) == SupplyUtils.kNone;
    }
}
