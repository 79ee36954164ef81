namespace Marrowick.Game;

/// <summary>What a station is doing, and what it holds.</summary>
public static partial class StationUtils
{
    /// <returns>Whether it has changed. Otherwise nobody is told.</returns>
    public static bool ReplaceStationState(GameEntity stationEntity, StationState nextState, bool addIfMissing = false)
    {
        if (stationEntity.hasStationState ? stationEntity.stationState.value == nextState : !addIfMissing)
            return false;
        stationEntity.ReplaceStationState(nextState);
        return true;
    }

    public static bool ReplaceStationState(
        GameEntity stationEntity, StationState nextState, StationState requiredState) =>
        IsInState(stationEntity, requiredState) && ReplaceStationState(stationEntity, nextState);

    public static bool IsInState(GameEntity? stationEntity, StationState state) =>
        stationEntity is { hasStationState: true } && stationEntity.stationState.value == state;

    public static bool IsProcessing(GameEntity? stationEntity) =>
        IsInState(stationEntity, StationState.Processing) || IsInState(stationEntity, StationState.ProcessingVacant);

    /// <summary>Takes one state now, and the next when the station's countdown ends.</summary>
    public static void PassThrough(GameEntity stationEntity, StationState state, StationState nextState)
    {
        stationEntity.ReplaceStationState(state);
        stationEntity.ReplaceDelayedStationStateTransition(state, nextState);
    }

    public static GameEntity? GetVisitor(GameEntity stationEntity, GameContext context) =>
        stationEntity.hasVisited ? context.GetEntityWithId(stationEntity.visited.visitorId) : null;

    /// <summary>For the statistics of the level.</summary>
    public static void CountUse(GameEntity? stationEntity)
    {
        if (GetStation(stationEntity) is { } station)
            LevelStatsUtils.AddToStationsUsed(station.id, 1);
    }

    /// <summary>Shows the player that a visit was in vain.</summary>
    public static void Deny(GameEntity stationEntity) =>
        stationEntity.ReplaceNotifyStationStatus(StationStatusNotification.ActionDenied);

    /// <summary>Frees the table on which the loot lay.</summary>
    public static void CollectLoot(GameEntity lootEntity, GameContext context)
    {
        if (FindParentStation(lootEntity, context) is { } station)
            ReplaceStationState(station, StationState.Vacant, requiredState: StationState.SpawnedLoot);
    }

    public static bool CanStationSendSupplies(GameEntity feederStationEntity, GameContext context)
    {
        if (feederStationEntity.hasFullRefillStation)
            return HasOccupiedSupplySlots(feederStationEntity, context, IsSupplySlot);
        return !feederStationEntity.hasStationState || feederStationEntity.stationState.value
            is StationState.WaitingForRequest or StationState.Occupied or StationState.Ruining;
    }

    public static bool IsSupplySlot(GameEntity entity) => entity.hasContainer;

    public static bool HasOccupiedSupplySlots(
        GameEntity stationEntity, GameContext context, Func<GameEntity, bool> isSlot) =>
        GameNodeUtils.FoundAny(
            stationEntity, context, entity => isSlot(entity) && GameNodeUtils.FoundAny(entity, context, HasSupply));

    /// <summary>Its stock, or else the number of its slots that hold something.</summary>
    public static int GetStationQuantity(GameEntity refillStation, GameContext context) => refillStation.hasQuantity
        ? refillStation.quantity.amount
        : GameNodeUtils.NumChildrenFound(refillStation, context, ContainerUtils.IsOccupied);

    public static int GetMaxCapacity(GameEntity stationEntity) =>
        stationEntity.hasStationConfig ? stationEntity.stationConfig.level?.maxCapacity ?? 0 : 0;

    /// <summary>Each number of the deck comes once before any comes again.</summary>
    public static int TakeNextNumberFromDeck(GameEntity? numberDeckEntity)
    {
        if (numberDeckEntity is not { hasNumberDeck: true, numberDeck: { fullDeck.Count: > 0 } deck })
            return 0;
        var rest = deck.shuffledDrawDeck ?? [];
        if (rest.Count == 0)
        {
            rest.AddRange(deck.fullDeck);
            ListUtils.Shuffle(rest);
        }
        var number = rest[^1];
        rest.RemoveAt(rest.Count - 1);
        numberDeckEntity.ReplaceNumberDeck(deck.fullDeck, rest);
        return number;
    }

    public static StationColor TakeNextColor(GameEntity? dispenserStation) =>
        dispenserStation is { hasColor: true } ? dispenserStation.color.color : StationColor.kNone;

    public static int GetStationNumber(GameEntity stationEntity, int defaultValue) =>
        stationEntity.hasStationNumber ? stationEntity.stationNumber.value : defaultValue;
}
