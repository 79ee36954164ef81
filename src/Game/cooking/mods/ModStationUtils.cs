/*
 * Runs a supply through the steps of a processing station. StartModProcess picks the action that
 * fits the supply and either sets a timer, whose end makes ApplyModStationSystem call ApplyMod, or
 * calls ApplyMod at once. ApplyMod changes the supply, counts the step and then starts the next
 * one, finishes, or waits for another call. The count and the current action are kept in the
 * station's component, and the supply is looked up among its child nodes each time.
 */
using static Marrowick.Game.ModStationComponent;

namespace Marrowick.Game;

/// <summary>
/// Station that processes a supply step by step and then sends the result to where it is needed. This file holds the
/// steps.
/// </summary>
public static partial class ModStationUtils
{
    /// <summary>
    /// Does nothing if all steps are done, no supply is there or no action fits it.
    /// </summary>
    public static void StartModProcess(GameContext context, GameEntity modStationEntity)
    {
        if (modStationEntity is not { hasModStation: true, modStation: var station }
            || GetIsModStationFullyModded(modStationEntity)
            || FindSupply(context, modStationEntity) is not { } supply)
            return;
        station.currentSupplyId = supply.supply.config!.id;
        // Chosen by what the supply is now, so the result of one step decides which action comes
        // next.
        var action = GetModActionForSupplyId(station.modActions, station.currentSupplyId);
        if (action.modId == SupplyUtils.kNone)
            return;
        if (StationUtils.GetProcessingTimeForStation(modStationEntity) > 0)
        {
            StationUtils.ProcessStationTimer(modStationEntity, context);
            // Stored for the end of the countdown, when ApplyModStationSystem reads it.
            station.currentAction = action;
            Touch(modStationEntity);
            modStationEntity.ReplaceStationState(StationState.Processing);
            return;
        }
        ApplyMod(context, modStationEntity, action.modId);
        // The supply may have been sent on at once.
        if (!GetIsModStationOccupied(modStationEntity))
            return;
        // A step without a processing time still passes through Processing, with a transition back
        // to Occupied.
        modStationEntity.ReplaceStationState(StationState.Processing);
        modStationEntity.ReplaceImmediateStationStateTransition(StationState.Processing, StationState.Occupied, 1);
    }

    public static void ApplyMod(GameContext context, GameEntity modStationEntity, int modId)
    {
        var supply = FindSupply(context, modStationEntity);
        // Without a result, neither the supply nor the state nor the step count changes.
        if (SupplyModUtils.Mod(supply, modId, SupplyModUtils.ModOperationType.Overwrite) is not { } result)
            return;
        supply!.ReplaceSupply(result);
        // Set before the supply may be sent on, because Empty then makes the station Vacant and
        // this would overwrite it.
        modStationEntity.ReplaceStationState(StationState.Occupied);
        var station = modStationEntity.modStation;
        station.currentModCount++;
        Touch(modStationEntity);
        AudioManager.Instance.PlaySound(station.modOneShotSfx);

        // Steps follow by themselves until the level's taps are needed. With 3 steps and 2 taps,
        // the second step starts by itself, as 1 ≤ 3 − 2, but the third does not, as 2 > 1, and
        // waits for another call of StartModProcess. With 0 or 1 taps, all steps run on.
        var (done, total) = (station.currentModCount, station.totalModCount);
        if (done == total && station.endInvokeType == ModInvokeType.Immediate)
            FinishModProcess(context, modStationEntity);
        else if (done < total && done <= total - GetTapsFromStationLevel(modStationEntity, context))
            StartModProcess(context, modStationEntity);
    }

    /// <summary>Returns the first action for the supply, or one with result −1.</summary>
    public static SupplyModAction GetModActionForSupplyId(SupplyModAction[]? actions, int supplyId)
    {
        // A missing list is treated as an empty one, so actions is only indexed when it exists.
        var index = Array.FindIndex(actions ?? [], action => action.supplyId == supplyId);
        return index < 0 ? new SupplyModAction { supplyId = supplyId, modId = SupplyUtils.kNone } : actions![index];
    }

    /// <summary>
    /// Without a parent level there are 0 taps, and ApplyMod runs all steps on by itself.
    /// </summary>
    public static int GetTapsFromStationLevel(GameEntity modStationEntity, GameContext context) =>
        StationUtils.FindParentLevel(modStationEntity, context)?.taps ?? 0;

    /// <summary>
    /// A station with a total of 0 counts as done from the start, so StartModProcess never begins
    /// there.
    /// </summary>
    public static bool GetIsModStationFullyModded(GameEntity entity) =>
        entity.hasModStation && entity.modStation.currentModCount >= entity.modStation.totalModCount;

    /// <summary>
    /// Burning and ruined food still occupies the station, but a station that is Processing does
    /// not count as occupied.
    /// </summary>
    public static bool GetIsModStationOccupied(GameEntity entity) => entity is
    {
        hasModStation: true, hasStationState: true,
        stationState.value: StationState.Occupied or StationState.Ruining or StationState.Ruined,
    };

    /// <summary>Returns whether a swipe would send the supply on.</summary>
    public static bool GetIsStationReadyToFinish(GameEntity modStationEntity, GameContext context)
    {
        if (!modStationEntity.hasModStation
            || modStationEntity.modStation.endInvokeType is not (ModInvokeType.Immediate or ModInvokeType.Tap)
            || FindSupply(context, modStationEntity) is not { } supply)
            return false;
        var station = modStationEntity.modStation;
        // Asking also updates the stored supply id, so this is not a pure query.
        station.currentSupplyId = supply.supply.config!.id;
        // The supply needs an output action of its own here, although GetOutput can do without
        // one.
        return GetModActionForSupplyId(station.outputModActions, station.currentSupplyId).modId >= 1
            && GetIsModStationFullyModded(modStationEntity) && GetIsModStationOccupied(modStationEntity);
    }

    /// <summary>Returns the processing station on which something has just landed, or null.</summary>
    public static GameEntity? GetModStationForFlyToEntity(GameContext context, GameEntity flyToEntity) =>
        flyToEntity.hasFlyFinished
        && context.GetEntityWithId(flyToEntity.flyFinished.destinationEntityId) is { hasModStation: true } station
            ? station
            : null;

    /// <summary>
    /// Null means that there is nothing to process or send, and the callers that start or finish
    /// work then stop.
    /// </summary>
    private static GameEntity? FindSupply(GameContext context, GameEntity station) =>
        GameNodeUtils.FindFirst(station, context, InputStationUtils.IsStationarySupply);

    /// <summary>Replaces the component with itself, so that reactive systems see a change.</summary>
    private static void Touch(GameEntity station) =>
        station.ReplaceComponent(GameComponentsLookup.ModStation, station.modStation);
}
