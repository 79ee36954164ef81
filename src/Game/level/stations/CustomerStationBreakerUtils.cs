namespace Marrowick.Game;

public static class CustomerStationBreakerUtils
{
    public static bool IsStationOutOfService(GameEntity? station) => station is
    {
        hasStationState: true,
        stationState.value: StationState.CustomerBreaking or StationState.CustomerBroken
            or StationState.CustomerRepairing,
    };
}
