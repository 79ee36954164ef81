/*
 * Refills dispensers, at once or after a countdown, and reports how empty they are.
 * CanStartFullRefill is the check to make before StartFullRefillStationCountdownTimer, which does
 * not repeat it. A timed refill puts the station in the Requesting state, and FullyRefillStation
 * then supplies the contents: it sets the quantity if there is one and otherwise spawns supplies
 * in the empty slots. It does not change the station state itself, so ending Requesting is up to
 * its caller.
 */
using System.Globalization;

namespace Marrowick.Game;

/// <summary>Dispensers that can run out. They have either a quantity or slots for one supply each.</summary>
public static partial class StationUtils
{
    public static void StartFullRefillStationCountdownTimer(GameEntity refillStationEntity, GameContext context)
    {
        // Without a station level there is no processing time to go by, so nothing starts and no
        // sound plays.
        if (GetStationLevel(refillStationEntity) is not { } level)
            return;
        var sounds = refillStationEntity.fullRefillStation;
        var place = GameEntityLink.GetLinkedGameObject(refillStationEntity);
        // A level time below 1 refills immediately, unless a tutorial sets a time. The station
        // then never enters Requesting, and only the finishing sound plays.
        if (level.processingTimeInMilliseconds < 1
            && !GetHasTutorialProcessingTimeForStationEntity(refillStationEntity))
        {
            FullyRefillStation(refillStationEntity, context);
            AudioUtils.Play(sounds.stationRefillFinishedSfx, place);
            return;
        }

        StartStationTimer(
            refillStationEntity, context,
            GetTutorialProcessingTimeForStationEntity(refillStationEntity, GetProcessingTime(level)));
        AudioUtils.Play(sounds.stationStartRefillSfx, place);
        AudioUtils.PlayLoop(refillStationEntity, sounds.stationRefillLoopSfx, place);
        // IsRefillStationRefilling reads this state, so CanStartFullRefill refuses a second start
        // while the first is running.
        refillStationEntity.ReplaceStationState(StationState.Requesting);
        // The slots stay disabled until FullyRefillStation enables them again. Stations filled by
        // tapping and holding keep theirs enabled throughout.
        if (!refillStationEntity.hasFullRefillStationTapHoldFill)
            ContainerUtils.SetContainersEnabled(refillStationEntity, false, IsSupplySlot, context);
    }

    public static void FullyRefillStation(GameEntity stationEntity, GameContext context) =>
        FullyRefillStation(stationEntity, context, GetMaxCapacity(stationEntity));

    /// <summary>
    /// The capacity matters only for stations with a quantity; those with slots fill as many as are
    /// empty and shown.
    /// </summary>
    public static void FullyRefillStation(GameEntity stationEntity, GameContext context, int maxCapacity)
    {
        if (!stationEntity.hasQuantity)
        {
            // RefillSupplySlots tells the tutorial itself, which is why this branch returns before
            // the call below.
            RefillSupplySlots(stationEntity, context, IsSupplySlot);
            ContainerUtils.SetContainersEnabled(stationEntity, true, IsSupplySlot, context);
            return;
        }
        // Sets the amount instead of adding to it: with 1 left and a capacity of 4, the result is
        // 4, not 5.
        stationEntity.ReplaceQuantity(maxCapacity);
        if (GetRecipeOutput(stationEntity) is { } output)
            TellOfRefill(output);
    }

    /// <summary>Adds a supply to each empty slot in use.</summary>
    public static void RefillSupplySlots(
        GameEntity stationEntity, GameContext context, Func<GameEntity, bool> isSlotEntity)
    {
        if (GetRecipeOutput(stationEntity) is not { } output)
            return;
        var template = output.isBindToCustomerStation
            ? SupplyUtils.GetPreparedPrefabPath(output.id)
            : AssetInBundle.kSupply;
        // The array fixes the choice of slots before anything is spawned. A lazy query would test
        // slots while the loop is filling them, and reading it again for the count would find the
        // filled ones gone.
        var empty = GameNodeUtils.FindAlloc(stationEntity, context, isSlotEntity)
            .Where(slot => !GameNodeUtils.FoundAny(slot, context, HasSupply))
            .Where(IsShown)
            .ToArray();
        foreach (var slot in empty)
        {
            var supply = EntitySupplyUtils.SpawnInContainer(slot, output, context, template);
            if (stationEntity.hasColor)
                supply.ReplaceColor(TakeNextColor(stationEntity));
        }
        // A call that finds no slot to fill does not count as a refill for the tutorial.
        if (empty.Length > 0)
            TellOfRefill(output);
    }

    /// <summary>
    /// Hidden slots count here, although RefillSupplySlots passes over them, so true does not
    /// guarantee that a refill will add something.
    /// </summary>
    public static bool HasEmptySupplySlots(
        GameEntity stationEntity, GameContext context, Func<GameEntity, bool> isSlotEntity) =>
        GameNodeUtils.FoundAny(
            stationEntity, context,
            entity => isSlotEntity(entity) && !GameNodeUtils.FoundAny(entity, context, HasSupply));

    /// <param name="canHotSwap">True to allow a refill while one unit is left.</param>
    public static bool CanStartFullRefill(GameEntity? stationEntity, bool canHotSwap, GameContext context) =>
        stationEntity is { hasStationConfig: true, hasFullRefillStation: true }
        && context.isLevelStarted
        && !IsRefillStationRefilling(stationEntity)
        && (IsStationDepleted(stationEntity, context)
            || (canHotSwap && GetStationQuantity(stationEntity, context) == 1));

    public static bool IsRefillStationRefilling(GameEntity refillStationEntity) =>
        IsInState(refillStationEntity, StationState.Requesting);

    /// <summary>
    /// One filled slot is enough for a station with slots not to be depleted. A station with
    /// neither a quantity nor slots counts as depleted.
    /// </summary>
    public static bool IsStationDepleted(GameEntity stationEntity, GameContext context) => stationEntity.hasQuantity
        ? IsOutOfStock(stationEntity)
        : !HasOccupiedSupplySlots(stationEntity, context, IsSupplySlot);

    /// <summary>Returns whether somebody has to bring the contents.</summary>
    public static bool RefillStationRequiresInputSupply(GameEntity stationEntity) =>
        stationEntity.hasSupplyInputStation
        || (!stationEntity.isInstantModStation && GetStation(stationEntity) is { } station
            && station.recipes.Any(static recipe => recipe.ingredients.Length > 0));

    /// <summary>Returns the dispenser that is refilled with the ingredient, or null.</summary>
    public static GameEntity? FindRefilledWith(Supply ingredient, GameContext context) => Array.Find(
        context.GetGroup(GameMatcher.FullRefillStation).GetEntities(), station =>
            station is { hasStationConfig: true, hasQuantity: true } && RefillStationRequiresInputSupply(station)
            && FindIngredientId(station) == ingredient.id);

    /// <summary>
    /// The invariant culture keeps the id's text independent of the player's locale, so that it can
    /// be matched as a fixed string.
    /// </summary>
    public static void TellOfRefill(Supply supply) => TutorialManager.Instance.PerformTutorialAction(
        TutorialActionType.StationRefilled, supply.id.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// A slot without a linked game object counts as shown and is filled.
    /// </summary>
    private static bool IsShown(GameEntity slot)
    {
        var place = GameEntityLink.GetLinkedGameObject(slot);
        return place == null || place.IsActiveInTree;
    }

    /// <summary>
    /// Reads the output stored in the station's config, without choosing among recipes by chapter
    /// as GetSupplyForStationOutput does.
    /// </summary>
    private static Supply? GetRecipeOutput(GameEntity stationEntity) =>
        stationEntity.hasStationConfig ? stationEntity.stationConfig.recipeOutput : null;
}
