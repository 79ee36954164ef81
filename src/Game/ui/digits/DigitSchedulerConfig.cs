namespace Marrowick.Game;

public sealed class DigitSchedulerConfig
{
    public string transitionAnimationName = "";
    public string idleAnimationName = "";

    /// <summary>Seconds per digit. With 0 the new number appears at once.</summary>
    public float digitTransitionDuration;
}
