/*
 * Classifies customer states as activities and tells whether an activity station is occupied. The
 * two queries that look for a station or for room have fixed answers, null and false, whatever is
 * passed in.
 */
namespace Marrowick.Game;

/// <summary>What guests do away from their table. No venue offers anything of the kind yet.</summary>
public static class CustomerActivityUtils
{
    public static bool IsActivityState(CustomerState state) => state
        is CustomerState.SpaActivity or CustomerState.NightclubActivity or CustomerState.PhotoBoothActivityWaiting
        or CustomerState.PhotoBoothActivityProcessing or CustomerState.PlayingArcade;

    /// <summary>
    /// Ids whose entity no longer exists are ignored, so they do not make a station count as
    /// occupied.
    /// </summary>
    public static bool HasCustomer(ActivityStationComponent activityStation, GameContext context) =>
        activityStation.customerEntityIds.Exists(id => context.GetEntityWithId(id) is not null);

    [Unbuilt("venues")]
    public static GameEntity? FindRequestedActivityStationFromChild(GameEntity childOfStation, GameContext context) =>
        null;

    [Unbuilt("venues")]
    public static bool HasSpace(GameEntity customer, GameEntity activityStation, GameContext context) => false;

    /// <summary>
    /// A null customer has the state None and gives false.
    /// </summary>
    public static bool InActivityState(GameEntity? customer) =>
        IsActivityState(CustomerUtils.GetCustomerState(customer));
}
