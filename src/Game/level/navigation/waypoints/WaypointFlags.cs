namespace Marrowick.Game;

/// <summary>Characters that cannot use a waypoint.</summary>
[Flags]
public enum WaypointFlags
{
    None = 0,
    PlayerUnusable = 1,
    CustomerUnusable = 2,
}
