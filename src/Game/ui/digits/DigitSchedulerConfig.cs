namespace Marrowick.Game;

public sealed class DigitSchedulerConfig
{
    public string transitionAnimationName = "";
    public string idleAnimationName = "";

    /// <summary>Seconds, for each digit. 0: the new number is there at once.</summary>
    public float digitTransitionDuration;
}
