namespace Marrowick.Game;

/// <summary>Boost that adds the missing ingredients of an ordered dish.</summary>
public static partial class AutoModUtils
{
    /// <summary>
    /// Sends the ingredients of at most one dish, for whoever ordered first. What one guest gets as it is never becomes
    /// something else for a later one.
    /// </summary>
    /// <param name="autoServedSupplies">Dishes that are already on their way to guests.</param>
    public static void TryToAutoMod(
        GameContext context, List<Supply> autoServedSupplies, List<GameEntity> baseIngredientStations,
        List<GameEntity> inputStations, List<GameEntity> orderCollectorStations)
    {
        var ingredients = FindModIngredients(context, baseIngredientStations);
        var unclaimed = inputStations.FindAll(static station => station.isOrderCollectorFeederStation);
        foreach (var collector in OrderCollectorStationUtils.SortByOrderTime(orderCollectorStations))
        {
            if (!OrderCollectorStationUtils.DoesOrderCollectorStationHaveAServableCustomer(context, collector)
                || FindBestForGuest(context, autoServedSupplies, collector, unclaimed, ingredients) is not { } best)
                continue;
            foreach (var station in best.m_ActionableBaseIngredientStations)
            {
                if (!InputStationUtils.SendSupplyFromBaseIngredientToInputStation(
                    context, station, best.m_InputStation))
                    continue;
                UseBaseIngredientStationSystem.TakeOne(station);
                AddFX(context, station);
            }
            return;
        }
    }

    public static void AddFX(GameContext gameContext, GameEntity parent) => AutoServeUtils.AddFX(gameContext, parent);

    /// <summary>Finds stations that can supply an ingredient now, keyed by supply id.</summary>
    private static Dictionary<int, GameEntity> FindModIngredients(GameContext context, List<GameEntity> stations)
    {
        var flying = context.GetGroup(GameMatcher.FlyTo).GetEntities().Select(EntitySupplyUtils.GetSupplyId).ToHashSet();
        var found = new Dictionary<int, GameEntity>();
        foreach (var station in stations)
        {
            var ingredient = station.baseIngredientStation;
            if (ingredient.isMod && !StationUtils.IsOutOfStock(station) && !flying.Contains(ingredient.supplyId))
                found[ingredient.supplyId] = station;
        }
        return found;
    }
}
