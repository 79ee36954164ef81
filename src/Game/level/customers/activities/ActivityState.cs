namespace Marrowick.Game;

/// <summary>What goes on at a place where guests do something other than eat.</summary>
public enum ActivityState
{
    None,
    Idle,

    /// <summary>A party is there, and waits for the heroine.</summary>
    Waiting,
    Processing,
}
