namespace Marrowick.Game;

/// <summary>Result of an operation that the player can cancel.</summary>
public enum SuccessFailCancel
{
    NONE,
    Success,
    Failure,
    UserCancel,
}
