/*
 * Classifies guests and stations by their current state, to tell who is breaking something and
 * which stations cannot be used.
 */
namespace Marrowick.Game;

/// <summary>Tables broken by angry guests.</summary>
public static class CustomerStationBreakerUtils
{
    public static bool IsCustomerBreaking(GameEntity? customer) => customer is
    {
        hasCustomerState: true, customerState.state: CustomerState.BreakDoor or CustomerState.BreakTable,
    };

    public static bool IsStationExactlyBroken(GameEntity? station) =>
        StationUtils.IsInState(station, StationState.CustomerBroken);

    /// <summary>
    /// Covers the time from the start of the breaking to the end of the repair, while
    /// IsStationExactlyBroken accepts only the state in between. Null or a station without a state
    /// gives false.
    /// </summary>
    public static bool IsStationOutOfService(GameEntity? station) => station is
    {
        hasStationState: true,
        stationState.value: StationState.CustomerBreaking or StationState.CustomerBroken
            or StationState.CustomerRepairing,
    };
}
