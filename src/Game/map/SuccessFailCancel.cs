namespace Marrowick.Game;

/// <summary>How something ended that the player could also call off.</summary>
public enum SuccessFailCancel
{
    NONE,
    Success,
    Failure,
    UserCancel,
}
