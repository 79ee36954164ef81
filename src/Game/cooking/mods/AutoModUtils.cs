namespace Marrowick.Game;

/// <summary>Boost that adds the missing ingredients of an ordered dish.</summary>
public static partial class AutoModUtils
{
    /// <summary>Sends the ingredients of at most one dish.</summary>
    /// <param name="autoServedSupplies">Dishes that are already on their way to guests.</param>
    public static void TryToAutoMod(
        GameContext context, List<Supply> autoServedSupplies, List<GameEntity> baseIngredientStations,
        List<GameEntity> inputStations, List<GameEntity> orderCollectorStations)
    {
        var (ingredients, mods) = (FindModIngredients(context, baseIngredientStations), new List<int>());
        GetAllApplicableMods(
            context, autoServedSupplies, orderCollectorStations, inputStations, ingredients, mods);
        if (mods.Count == 0)
            return;
        var results = new List<AutoModInputStationResult>();
        GetValidInputStationResults(context, inputStations, orderCollectorStations, ingredients, mods, results);
        if (GetBestResult(context, orderCollectorStations, results) is not
            {
                m_CustomerSendResult: OrderCollectorSendSupplyResult.Acceptable
                    or OrderCollectorSendSupplyResult.Ingredient,
            } best)
            return;
        foreach (var station in best.m_ActionableBaseIngredientStations)
        {
            if (!InputStationUtils.SendSupplyFromBaseIngredientToInputStation(context, station, best.m_InputStation))
                continue;
            UseBaseIngredientStationSystem.TakeOne(station);
            AddFX(context, station);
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
