/*
 * Judges whether using a station now would bring an open order closer, choosing the test by the
 * kind of station. Ingredient and mod stations end in IsWanted, which compares a possible result
 * with what guests still lack at the order collectors. Feeder stations instead ask whether some
 * collector accepts their supply right now. Nothing here changes the game state.
 */
namespace Marrowick.Game;

/// <summary>Tells at which stations of a kitchen a tap would help with an open order.</summary>
internal static class KitchenSteps
{
    /// <summary>
    /// The first matching arm decides. No station, or a kind without a test of its own, counts as
    /// useful.
    /// </summary>
    public static bool IsUseful(GameContext context, GameEntity? station) => station switch
    {
        null => true,
        { hasBaseIngredientStation: true } => IsIngredientNeeded(context, station.baseIngredientStation),
        { hasModStation: true } => CanGoOn(context, station),
        // Glasses are filled by hand.
        { isOrderCollectorFeederStation: true, hasFullRefillStationTapHoldFill: false } => CanServe(context, station),
        _ => true,
    };

    private static bool IsIngredientNeeded(GameContext context, BaseIngredientStationComponent ingredient)
    {
        if (SupplyUtils.IsHelperOrder(ingredient.supplyId))
            return true;
        if (ModStationUtils.FindInputStationForSupplyId(context, ingredient.supplyId) is not { } input)
            return false;
        var current = InputStationUtils.GetSupplyIdForInputStation(context, input);
        // An ingredient that is no mod is useful once an input station is found for it. A mod must
        // also combine with what lies there, or is flying there, into something a guest wants.
        return !ingredient.isMod
            || SupplyModUtils.Mod(current, ingredient.supplyId, SupplyModUtils.ModOperationType.Composite) is { } result
            && IsWanted(context, result);
    }

    /// <summary>Returns whether the station can do its next step, or send on what it has made.</summary>
    private static bool CanGoOn(GameContext context, GameEntity station)
    {
        // A busy station, or one with no supply at rest on it, has nothing to go on with.
        if (StationUtils.IsInState(station, StationState.Processing)
            || GameNodeUtils.FindFirst(station, context, InputStationUtils.IsStationarySupply) is not { } supply)
            return false;
        var next = ModStationUtils.GetModActionForSupplyId(
            station.modStation.modActions, EntitySupplyUtils.GetSupplyId(supply));
        // A further action for this supply is enough; orders are checked only when the station has
        // finished with it.
        if (next.modId != SupplyUtils.kNone)
            return true;
        var output = ModStationUtils.GetOutput(station, supply);
        // Finished output needs both a guest who wants it and an input station to go to.
        return IsWanted(context, output) && ModStationUtils.FindInputStationForSupplyId(context, output.id) is not null;
    }

    private static bool CanServe(GameContext context, GameEntity station) =>
        StationUtils.CanStationSendSupplies(station, context)
        && StationUtils.FindStationSupplyIdOrRecipeOutputId(station, context) is var supplyId
        && context.GetGroup(GameMatcher.OrderCollectorStation).GetEntities().Any(tray =>
            OrderCollectorStationUtils.CanOrderCollectorStationAcceptSupplyId(context, tray, supplyId)
                == OrderCollectorSendSupplyResult.Acceptable);

    /// <summary>Returns whether a guest still waits for the supply, or for something that contains it.</summary>
    private static bool IsWanted(GameContext context, Supply supply)
    {
        // A supply without a composition stands for itself, as a single part.
        int[] parts = supply.composition.Length > 0 ? supply.composition : [supply.id];
        return context.GetGroup(GameMatcher.OrderCollectorStation).GetEntities().Any(tray =>
        {
            var (gathered, missing) = (new List<int>(), new List<int>());
            CustomerServicePointUtils.GetRequestedSupplyIdsForServicePoint(
                context, tray.orderCollectorStation.servicePoint!, missing);
            OrderCollectorStationUtils.GetStationSupplyIds(context, tray, gathered);
            // Takes what already lies on the tray off the requests, so a dish that has been served
            // no longer makes its parts wanted.
            OrderCollectorStationUtils.EliminateSatisfiedSupplyIdRequests(gathered, missing);
            // Parts [1, 2] match a missing dish made of [1, 2, 3], but not one made of [1, 3].
            return missing.Exists(id => id == supply.id || StaticConfigController.Instance.GetSupplyById(id) is { } dish
                && parts.All(dish.composition.Contains));
        });
    }
}
