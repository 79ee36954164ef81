namespace Marrowick.Game;

/// <summary>Code shared by serving on a tap and by the auto-serve boost.</summary>
internal static class FeederStations
{
    /// <summary>Serves from a station that only counts its stock, or that creates supplies on request.</summary>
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
