namespace Marrowick.Game;

/// <summary>How the player has left a window about his address.</summary>
public enum EmailWindowFinishState
{
    None,
    Success,
    Fail,
    Cancelled,
}
