namespace Marrowick.Game;

/// <summary>Result of a step.</summary>
public enum EmailWindowFinishState
{
    None,
    Success,
    Fail,
    Cancelled,
}
