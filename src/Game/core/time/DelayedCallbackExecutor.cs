using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Runs callbacks on the main thread after a delay in real time, whatever the time scale. None runs in the frame that
/// added it; of those due in one frame the last added runs first.
/// </summary>
public sealed class DelayedCallbackExecutor : AService<DelayedCallbackExecutor>
{
    private readonly List<DelayedCallback> m_Callbacks = [];

    /// <summary>Guarded by itself: other threads add here.</summary>
    private readonly List<DelayedCallback> m_NewlyAddedCallbacks = [];

    /// <summary>As of the last tick, so that all callbacks of one frame begin to count together.</summary>
    private TimeSpan m_Time = Now;

    public DelayedCallbackExecutor() => ServicesManager.Instance.StartService(this);

    /// <summary>Whole milliseconds, so that sums of frame lengths meet the round delays that callers ask for.</summary>
    private static TimeSpan Now => TimeSpan.FromMilliseconds(Math.Round(Runtime.Clock.RealTime * 1000));

    /// <summary>From any thread, once the main thread has got the executor from <c>Instance</c>.</summary>
    public DelayedCallback Add(Action action, TimeSpan delay)
    {
        var callback = new DelayedCallback(m_Time, delay, action);
        lock (m_NewlyAddedCallbacks)
            m_NewlyAddedCallbacks.Add(callback);
        return callback;
    }

    public DelayedCallback Add(Action action) => Add(action, TimeSpan.Zero);

    public DelayedCallback Add(Action action, float delaySeconds) =>
        Add(action, TimeSpan.FromMilliseconds(Math.Round(delaySeconds * 1000.0)));

    /// <summary>Also from inside a callback, and for one that has run already.</summary>
    public void Cancel(DelayedCallback? callback)
    {
        if (callback is null)
            return;
        callback.enabled = false;
        callback.action = null;
    }

    public override void ServiceUpdate()
    {
        m_Time = Now;
        for (var i = m_Callbacks.Count - 1; i >= 0; i--)
        {
            var callback = m_Callbacks[i];
            if (m_Time - callback.queuedTime < callback.delay)
                continue;
            m_Callbacks[i] = m_Callbacks[^1];
            m_Callbacks.RemoveAt(m_Callbacks.Count - 1);
            if (callback.enabled)
                InvokeUtils.ProtectedInvoke(callback.action);
        }
        lock (m_NewlyAddedCallbacks)
        {
            m_Callbacks.AddRange(m_NewlyAddedCallbacks);
            m_NewlyAddedCallbacks.Clear();
        }
    }
}
