namespace Marrowick.Game;

/// <summary>State and contents of stations.</summary>
public static partial class StationUtils
{
    /// <returns>Whether the state has changed. Otherwise no system is triggered.</returns>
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

    /// <summary>Sets a state now and another one when the station's countdown ends.</summary>
    public static void PassThrough(GameEntity stationEntity, StationState state, StationState nextState)
    {
        stationEntity.ReplaceStationState(state);
        stationEntity.ReplaceDelayedStationStateTransition(state, nextState);
    }

    public static GameEntity? GetVisitor(GameEntity stationEntity, GameContext context) =>
        stationEntity.hasVisited ? context.GetEntityWithId(stationEntity.visited.visitorId) : null;

    public static void CountUse(GameEntity? stationEntity)
    {
        if (GetStation(stationEntity) is { } station)
            LevelStatsUtils.AddToStationsUsed(station.id, 1);
    }

    /// <summary>Returns whether the station is still preparing or refilling what it hands out.</summary>
    public static bool IsBusy(GameEntity station) =>
        station is { isTimedModStation: true, hasCountdown: true, hasRuinTimer: false }
        || IsOutOfStock(station) && IsRefillStationRefilling(station)
        || station.isRefillableSupplyStation
            && GameNodeUtils.FoundAny(station, Game, ContainerUtils.HasDisabledContainer);

    /// <summary>Returns the station that is making what this one, such as a freezer or a rack, will hold.</summary>
    /// <returns>Null if there is none, or if this one already holds something.</returns>
    public static GameEntity? FindSupplier(GameEntity station, GameContext context)
    {
        if (!ContainerUtils.AllEmpty(station, context))
            return null;
        if (!station.isSupplyTransferRecipientStation)
            return Array.Find(context.GetGroup(GameMatcher.SendToStorageSlot).GetEntities(), oven =>
                oven.sendToStorageSlot.sourceIds.Any(id =>
                    GameNodeUtils.HasMinChildren(context.GetEntityWithId(id), 1, context))
                && oven.sendToStorageSlot.destinationIds.Any(id =>
                    FindParentStation(context.GetEntityWithId(id), context) == station));
        return station.hasStationState && station.stationState.value
            is StationState.Transferring or StationState.TransferReceived or StationState.Processing
            ? station
            : Array.Find(context.GetGroup(GameMatcher.SupplyTransferStation).GetEntities(), maker =>
                SupplyTransferStationSystem.IsReceiver(station, maker)
                && (IsInState(maker, StationState.Processing) || IsInState(maker, StationState.Occupied)));
    }

    /// <summary>Shows the player that the visit had no effect. The cook explains that a busy station is not ready.</summary>
    /// <param name="reason">What he says about a station that is not busy; empty for nothing.</param>
    public static void Deny(GameEntity stationEntity, string reason = "")
    {
        stationEntity.ReplaceNotifyStationStatus(StationStatusNotification.ActionDenied);
        if (IsBusy(stationEntity))
            reason = "HelperNotReady";
        if (reason.Length > 0)
            HelperUtils.AddSpeechBubble(Game, reason);
    }

    /// <summary>Also shows where to get what has to be brought first, unless the visitor carries it.</summary>
    public static void DenyWithoutIngredient(GameEntity stationEntity)
    {
        Deny(stationEntity);
        var ingredient = Config.GetSupplyById(FindIngredientId(stationEntity));
        var carried =
            EntitySupplyUtils.GetSupplyIds(ContainerUtils.GetOccupants(GetVisitor(stationEntity, Game), Game));
        if (ingredient is null || carried.Contains(ingredient.id))
            return;
        HelperUtils.AddSpeechBubble(
            Game, HasJustMade(stationEntity, carried) ? "HelperAlreadyMade" : "HelperPickUpIngredient",
            [StringManager.Instance.GetString(ingredient.locIdName)]);
        OnIngredientMissingEvent.Post(ingredient.id);
    }

    /// <summary>
    /// Returns whether the visitor carries what the station makes, and may expect to have to fetch it from there. At an oven
    /// that is so.
    /// </summary>
    private static bool HasJustMade(GameEntity stationEntity, IEnumerable<int> carried) =>
        GetStation(stationEntity) is { isLockPlayerWhileActive: true } station
        && station.recipes.Any(recipe => carried.Contains(recipe.supplyId));

    /// <summary>Returns the only ingredient of the station's first recipe in this chapter that needs one.</summary>
    public static int FindIngredientId(GameEntity stationEntity) => GetStation(stationEntity)?.recipes
        .FirstOrDefault(static recipe =>
            recipe.ingredients.Length == 1 && SupplyUtils.IsSupplyInCurrentChapter(recipe.supplyId))
        ?.ingredients[0] ?? SupplyUtils.kNone;

    /// <summary>Frees the table on which the loot was.</summary>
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

    /// <summary>Returns the quantity, or the number of filled slots if there is none.</summary>
    public static int GetStationQuantity(GameEntity refillStation, GameContext context) => refillStation.hasQuantity
        ? refillStation.quantity.amount
        : GameNodeUtils.NumChildrenFound(refillStation, context, ContainerUtils.IsOccupied);

    public static int GetMaxCapacity(GameEntity stationEntity) =>
        stationEntity.hasStationConfig ? stationEntity.stationConfig.level?.maxCapacity ?? 0 : 0;

    /// <summary>Draws a number. All numbers of the deck come up once before any is repeated.</summary>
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
