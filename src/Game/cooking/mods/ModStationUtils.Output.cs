/*
 * Takes a finished supply off its processing station and decides where it goes. FinishModProcess
 * works out the output and its amount, then turns it into a helper request, discards it if ruined,
 * or lets TrySendOutput start a flight to an input station. Only when one of these succeeds does
 * Empty reset the station. Otherwise the supply, the step count and the state stay, so that
 * finishing can be tried again.
 */
namespace Marrowick.Game;

/// <summary>Sends finished supplies on from a station.</summary>
public static partial class ModStationUtils
{
    /// <summary>Finishes the last step. A supply that nobody can take stays on the station.</summary>
    public static void FinishModProcess(GameContext context, GameEntity modStationEntity)
    {
        if (FindSupply(context, modStationEntity) is not { } supply)
            return;
        // Has to come before the amount is read, or the amount would be that of an older station
        // level.
        TryUpdateOutputQuantityOfEntity(modStationEntity);
        var amount = modStationEntity.modStation.outputQuantityConfig.outputQuantity;
        // Read before the branches, because two of them remove the supply entity.
        var output = GetOutput(modStationEntity, supply);
        if (output.isHelperOrder)
        {
            EntityAssetPoolerUtils.Remove(supply, destroyObjectIfNotInPool: false);
            HelperRequests.Add(context, modStationEntity, output.id, amount);
        }
        else if (HasRuinedSupply(modStationEntity, output.id))
        {
            // A ruined supply is thrown away without being sent, and the station is free again.
            EntityAssetPoolerUtils.Remove(supply, destroyObjectIfNotInPool: false);
        }
        else if (TrySendOutput(context, modStationEntity, supply, output.id))
        {
            // The flight has already started at this point, so amount and output change only on a
            // supply that really leaves.
            supply.ReplaceQuantity(amount);
            if (supply.supply.config != output)
                supply.ReplaceSupply(output);
        }
        else
        {
            // Skips Empty, so the station still counts as fully processed and StartModProcess will
            // not begin another step on it.
            return;
        }
        Empty(modStationEntity);
    }

    /// <summary>Returns the supply that leaves the station, which may differ from the one on it.</summary>
    public static Supply GetOutput(GameEntity modStationEntity, GameEntity supply)
    {
        var config = supply.supply.config!;
        var action = GetModActionForSupplyId(modStationEntity.modStation.outputModActions, config.id);
        // Falls back to the supply as it is when the output action yields nothing.
        return SupplyModUtils.Mod(supply, action.modId, SupplyModUtils.ModOperationType.Overwrite) ?? config;
    }

    /// <summary>Sets the output quantity for the player's upgrade level of the station.</summary>
    public static void TryUpdateOutputQuantityOfEntity(GameEntity modStationEntity)
    {
        if (modStationEntity.hasModStation && StationUtils.GetStation(modStationEntity) is { } station)
            UpdateOutputQuantityByStation(modStationEntity.modStation, station);
    }

    public static void UpdateOutputQuantityByStation(ModStationComponent modStation, Station station) =>
        UpdateOutputQuantity(modStation, PlayerDataController.Instance.GetStationLevel(station.id, 1));

    public static void UpdateOutputQuantity(ModStationComponent modStation, int unlockedStationLevel)
    {
        var config = modStation.outputQuantityConfig;
        // Without the override, the configured quantity stays as it is.
        if (!config.stationLevelOverridesOutputQuantity)
            return;
        var best = -1;
        // The entry with the highest minimum level that the station has reached wins, in whatever
        // order they are listed, and the later one wins a tie. With quantities 1, 2 and 3 from
        // levels 1, 3 and 5, level 4 gives 2. If no entry fits, the quantity does not change.
        foreach (var entry in config.outputQuantitiesByStationLevel ?? [])
        {
            if (entry.minStationLevel < Math.Max(best, 0) || entry.minStationLevel > unlockedStationLevel)
                continue;
            (best, modStation.outputQuantityConfig.outputQuantity) = (entry.minStationLevel, entry.outputQuantity);
        }
    }

    /// <summary>
    /// Compares with what supplies turn into when ruined, not with what they were before.
    /// </summary>
    public static bool HasRuinedSupply(GameEntity stationEntity, int supplyId) =>
        stationEntity is { hasRuinStation: true, ruinStation: var ruin }
        && (ruin.ruinedSupplyId == supplyId
            || Array.Exists(ruin.supplyToRuinedSupplyMap ?? [], pair => pair.ruinedSupplyId == supplyId));

    /// <returns>False when the supply cannot get there and has stayed.</returns>
    public static bool StartOutputFlight(GameContext context, Flight flight)
    {
        // The predicate admits only the chosen station, so the supply cannot end up flying to
        // another one.
        if (flight.destination is not { hasFlyToLink: true } destination
            || !FlyToUtils.StartFly(context, flight.origin, flight.flyer, station => station == destination))
            return false;
        // Adding the supply to its new parent resets its position. Putting the old one back keeps
        // it from jumping to the destination before it has flown there.
        var place = flight.flyer.view.gameObject!.Transform.Position;
        EntityGameObjectUtils.AddChild(
            InputStationUtils.GetSlotOrStation(context, destination), flight.flyer, context, isResetPosition: true);
        flight.flyer.view.gameObject!.Transform.Position = place;
        return true;
    }

    public static void StartOutputFlights(GameContext context, List<Flight> flights)
    {
        // A flight that cannot start is passed over, and the others still go.
        foreach (var flight in flights)
            StartOutputFlight(context, flight);
    }

    /// <summary>
    /// Passes no list for the answers, so the reasons for a refusal are not collected. Null means
    /// that no station can take the supply now.
    /// </summary>
    public static GameEntity? FindInputStationForSupplyId(GameContext context, int outputSupplyId)
    {
        var stations = new List<GameEntity>();
        InputStationUtils.GetStationsForSupplyId(context, outputSupplyId, stations);
        return InputStationUtils.GetAvailableStationForSupplyId(context, outputSupplyId, stations, null);
    }

    /// <summary>
    /// Empties the station after its last supply has gone to a guest. Restarting the steps raises no event.
    /// </summary>
    public static void VacateStation(GameEntity modStationEntity)
    {
        StationUtils.ReplaceStationState(modStationEntity, StationState.Vacant, requiredState: StationState.Occupied);
        if (!modStationEntity.hasModStation)
            return;
        // Reset even if the state was not Occupied. Unlike Empty, this leaves the current action
        // and the ruin timer alone.
        modStationEntity.modStation.currentModCount = 0;
        modStationEntity.modStation.retryOutputEntity = null;
    }

    private static bool TrySendOutput(GameContext context, GameEntity station, GameEntity supply, int supplyId)
    {
        var (inputs, answers) = (new List<GameEntity>(), new List<InputStationUtils.AcceptSupplyResult>());
        InputStationUtils.GetStationsForSupplyId(context, supplyId, inputs);
        var destination = InputStationUtils.GetAvailableStationForSupplyId(context, supplyId, inputs, answers);
        if (destination is not null
            && StartOutputFlight(context, new() { origin = station, flyer = supply, destination = destination }))
            return true;
        // The second bubble is tried only if the first was not shown. The supply is noted for a
        // retry only if neither was shown, the station allows retries and at least one station
        // handles this supply.
        if (!InputStationUtils.TryToShowSpeechBubbleForInvalidAcceptSupplyResults(context, answers)
            && !InputStationUtils.TryToShowSpeechBubbleForSameSupplyExistsResults(context, answers)
            && station.modStation.retryOutputIfBlocked && inputs.Count > 0)
            station.modStation.retryOutputEntity = supply;
        return false;
    }

    /// <summary>Resets the station's work and timer, but leaves any supply on it.</summary>
    public static void Empty(GameEntity station)
    {
        // The step count is lost here, so a caller that wants to go on later has to save it first,
        // as ModStationLevelEndSystem does. It also sets the state again afterwards, since Vacant
        // is set even with food still on the station.
        StationUtils.CancelRuinTimer(station);
        var mods = station.modStation;
        (mods.currentAction, mods.currentModCount, mods.retryOutputEntity) = (default, 0, null);
        Touch(station);
        station.ReplaceStationState(StationState.Vacant);
    }
}
