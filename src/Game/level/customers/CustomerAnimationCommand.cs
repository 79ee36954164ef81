namespace Marrowick.Game;

/// <summary>An animation that a party is told to play.</summary>
public sealed class CustomerAnimationCommand
{
    public string animationName = "";

    /// <summary>For figures that lack the first.</summary>
    public string alternateAnimationName = "";

    /// <summary>Nothing else is played until it has run once.</summary>
    public bool needsCountdown;

    public bool shouldLoop;
}
