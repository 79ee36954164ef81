using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Serves a finished dish on a tap. If nobody wants it, the cook says what is missing, or the dish can be thrown away.
/// </summary>
public sealed class UseOrderCollectorFeederStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Collectors = contexts.game.GetGroup(GameMatcher.OrderCollectorStation);
    private readonly Group<GameEntity> m_WarmingStations = contexts.game.GetGroup(GameMatcher
        .AllOf(GameMatcher.SupplyInputStation, GameMatcher.OrderCollectorFeederStation)
        .NoneOf(GameMatcher.ModStation));

    /// <summary>Returns whether the player has added anything to the station's own supplies.</summary>
    public static bool ContainsAnyManuallyAddedSupply(GameEntity stationEntity, List<int> feederStationSupplyIds) =>
        feederStationSupplyIds.Count > 0
        && (!stationEntity.hasEmptyStationSupplySpawner
            || feederStationSupplyIds.Exists(id => id != stationEntity.emptyStationSupplySpawner.supplyIdToSpawn));

    public static void DiscardFeederStationSupplies(GameEntity feederStationEntity)
    {
        var (context, supplies) = (Contexts.sharedInstance.game, new List<GameEntity>());
        OrderCollectorStationUtils.GetStationSupplyEntitiesExcludingFlyTo(context, feederStationEntity, supplies);
        foreach (var supply in supplies)
            EntityAssetPoolerUtils.Remove(supply, destroyObjectIfNotInPool: false);
        ModStationUtils.VacateStation(feederStationEntity);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added(), GameMatcher.OrderCollectorFeederStation.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { isOrderCollectorFeederStation: true, isTapped: true }
        && FlyToUtils.OriginEntityIsLinkedToAnyDestinationEntity(entity, m_Collectors.GetEntities());

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
            HandleTapOnFeederStation(station);
    }

    private void HandleTapOnFeederStation(GameEntity station)
    {
        if (!StationUtils.CanStationSendSupplies(station, m_Context))
            return;
        var (collectors, supplies) = (m_Collectors.GetEntities(), new List<GameEntity>());
        OrderCollectorStationUtils.GetStationSupplyEntitiesExcludingFlyTo(m_Context, station, supplies);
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
        var (ids, servicePoints) = (new List<int>(), new List<GameEntity>());
        OrderCollectorStationUtils.GetStationSupplyIdsExcludingFlyTo(m_Context, station, ids);
        OrderCollectorStationUtils.GetServicePointEntities(collectors, servicePoints);
        var missing = SupplyUtils.FindMissingIngredientIdFromSelectedEntity(
            m_Context, servicePoints, m_WarmingStations.GetEntities(), station);
        if (missing != SupplyUtils.kNone)
        {
            HelperUtils.AddSupplySpeechBubble(m_Context, missing, "Cooking:MissingModStep");
        }
        else if (station.hasDiscardStation && ContainsAnyManuallyAddedSupply(station, ids))
        {
            var bin = VenueClientConfigManager.Instance.GetCustomTrashcanWidgetPath();
            if (bin.IsValid)
                WidgetUtils.CreateWidget(m_Context, bin.bundle!, bin.name!, station, DiscardFeederStationSupplies);
        }
    }
}
