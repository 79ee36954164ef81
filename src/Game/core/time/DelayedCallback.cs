namespace Marrowick.Game;

/// <summary>Handle of a callback in <see cref="DelayedCallbackExecutor"/>.</summary>
public sealed class DelayedCallback(TimeSpan queuedTime, TimeSpan delay, Action action)
{
    /// <summary>Real time since startup at which the delay began.</summary>
    public readonly TimeSpan queuedTime = queuedTime;

    public readonly TimeSpan delay = delay;
    public Action? action = action;

    /// <summary>A disabled callback is dropped when it is due.</summary>
    public bool enabled = true;
}
