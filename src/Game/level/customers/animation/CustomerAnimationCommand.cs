namespace Marrowick.Game;

/// <summary>What the members of a party are to play.</summary>
public struct CustomerAnimationCommand
{
    public string? animationName;

    /// <summary>For a figure that lacks the other.</summary>
    public string? alternateAnimationName;

    /// <summary>Played once and timed; the override that asked for it stays until it is over.</summary>
    public bool needsCountdown;

    public bool shouldLoop;
}
