namespace Marrowick.Game;

/// <summary>Stations on which food can burn.</summary>
public static partial class StationUtils
{
    /// <summary>
    /// Saves the supply on the station. <see cref="RuinSupplySystem"/> removes the timer component afterwards.
    /// </summary>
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

    /// <summary>Returns the slot for the station's output.</summary>
    public static GameEntity? FindSupplyProcessingSlot(GameEntity station, GameContext context) =>
        GameNodeUtils.FindFirst(station, context, IsSupplyProcessingSlot);
}
