namespace Marrowick.Game;

/// <summary>Stations on which things burn.</summary>
public static partial class StationUtils
{
    /// <summary>What lies on the station is saved. <see cref="RuinSupplySystem"/> then takes the mark away.</summary>
    public static void CancelRuinTimer(GameEntity station)
    {
        ReplaceStationState(station, StationState.WaitingForRequest, requiredState: StationState.Ruining);
        if (station.hasCountdown)
            station.RemoveCountdown();
        if (station.hasTimeRemaining)
            station.RemoveTimeRemaining();
    }

    public static bool IsBurning(GameEntity station) =>
        station is { hasStationConfig: true, hasCountdown: true, hasRuinTimer: true };

    /// <summary>Where a station puts what it has made.</summary>
    public static GameEntity? FindSupplyProcessingSlot(GameEntity station, GameContext context) =>
        GameNodeUtils.FindFirst(station, context, IsSupplyProcessingSlot);
}
