using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Measures how long the game has been waiting for a set. Authored with its owner.</summary>
public sealed class BundleSetTimeout
{
    [Authored] internal IntervalTimer m_Timer = new();

    public IntervalTimer Timer => m_Timer;

    public ILoadable? ScheduledSet { get; private set; }

    public static bool IsPending(ILoadable? loadable) => loadable is not null && !loadable.IsLoaded();

    /// <summary>Resets the timer when the set changes.</summary>
    public void Start(ILoadable? scheduledSet)
    {
        if (!ReferenceEquals(ScheduledSet, scheduledSet))
        {
            ScheduledSet = scheduledSet;
            m_Timer.Reset();
        }
        m_Timer.Enabled = IsPending(scheduledSet);
    }

    public void Update(float deltaTime)
    {
        if (!m_Timer.Enabled)
            return;
        m_Timer.Enabled = IsPending(ScheduledSet);
        m_Timer.Update(deltaTime);
    }

    /// <summary>Resets the timer when the state changes.</summary>
    public void SetPlaying(bool playing)
    {
        var willRun = playing && IsPending(ScheduledSet);
        if (willRun == m_Timer.Enabled)
            return;
        m_Timer.Enabled = willRun;
        m_Timer.Reset();
    }
}
