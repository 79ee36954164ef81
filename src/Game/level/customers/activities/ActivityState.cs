namespace Marrowick.Game;

/// <summary>State of a station at which guests do something other than eat.</summary>
public enum ActivityState
{
    None,
    Idle,

    /// <summary>A party is there and is waiting for the heroine.</summary>
    Waiting,
    Processing,
}
