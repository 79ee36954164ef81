namespace Marrowick.Game;

/// <summary>Who may not stand on a waypoint.</summary>
[Flags]
public enum WaypointFlags
{
    None = 0,
    PlayerUnusable = 1,
    CustomerUnusable = 2,
}
