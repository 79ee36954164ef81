namespace Marrowick.Game;

/// <summary>Animation for the members of a party.</summary>
public struct CustomerAnimationCommand
{
    public string? animationName;

    /// <summary>Used if the figure lacks the first animation.</summary>
    public string? alternateAnimationName;

    /// <summary>Plays the animation once. The override stays until it has ended.</summary>
    public bool needsCountdown;

    public bool shouldLoop;
}
