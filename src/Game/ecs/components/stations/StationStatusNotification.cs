/*
 * Lists the reasons given to the player; None is zero, so an unset notification has no reason.
 */
namespace Marrowick.Game;

public enum StationStatusNotification
{
    None,
    StationLocked,
    ActionDenied,
}
