/*
 * Restricts who may use a waypoint; the bits combine, so 1 | 2 = 3 excludes both player and
 * customers.
 */
namespace Marrowick.Game;

[Flags]
public enum WaypointFlags
{
    None = 0,
    PlayerUnusable = 1,
    CustomerUnusable = 2,
}
