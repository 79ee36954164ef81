using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Runs callbacks on the main thread after a delay in real time, regardless of the time scale. None runs in the frame
/// that added it; among those due in the same frame, the last added runs first.
/// </summary>
public sealed class DelayedCallbackExecutor : AService<DelayedCallbackExecutor>
{
    private readonly List<DelayedCallback> m_Callbacks = [];

    /// <summary>Locked by itself, as other threads add callbacks here.</summary>
    private readonly List<DelayedCallback> m_NewlyAddedCallbacks = [];

    /// <summary>Time of the last tick, so that all callbacks added in a frame start together.</summary>
    private TimeSpan m_Time = Now;

    public DelayedCallbackExecutor() => ServicesManager.Instance.StartService(this);

    /// <summary>Rounded to milliseconds, so that sums of frame times reach the round delays of callers.</summary>
    private static TimeSpan Now => TimeSpan.FromMilliseconds(Math.Round(Runtime.Clock.RealTime * 1000));

    /// <summary>Callable from any thread once the main thread has accessed <c>Instance</c>.</summary>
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

    /// <summary>May be called from inside a callback, and for one that has already run.</summary>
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
