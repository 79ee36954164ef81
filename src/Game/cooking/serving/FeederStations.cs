namespace Marrowick.Game;

/// <summary>What serving by a tap and serving by a boost share.</summary>
internal static class FeederStations
{
    /// <summary>For a station that only counts what it holds, or makes it when it is asked.</summary>
    public static bool TrySendNewSupply(GameContext context, GameEntity station, IEnumerable<GameEntity> collectors)
    {
        var supplyId = StationUtils.FindStationSupplyIdOrRecipeOutputId(station, context);
        if (supplyId < 1 || !OrderCollectorStationUtils.TrySpawnSupplyAndSendToOrderCollectorStations(
            context, supplyId, collectors, station))
            return false;
        if (station.hasQuantity)
            station.ReplaceQuantity(station.quantity.amount - 1);
        return true;
    }
}
