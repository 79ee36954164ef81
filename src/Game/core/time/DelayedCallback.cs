namespace Marrowick.Game;

/// <summary>The handle of a callback that <see cref="DelayedCallbackExecutor"/> holds.</summary>
public sealed class DelayedCallback(TimeSpan queuedTime, TimeSpan delay, Action action)
{
    /// <summary>When the delay began to count, in real time since the start.</summary>
    public readonly TimeSpan queuedTime = queuedTime;

    public readonly TimeSpan delay = delay;
    public Action? action = action;

    /// <summary>Switched off, it is dropped when it falls due.</summary>
    public bool enabled = true;
}
