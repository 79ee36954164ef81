using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Interval timer in seconds, authored with its owner, which updates it.</summary>
public sealed class IntervalTimer
{
    [Authored] internal bool m_Enabled;
    [Authored] internal float m_Interval;
    private float m_AccumulatedTime;

    /// <summary>Disables the timer, regardless of its own setting.</summary>
    public bool CriticalError { get; set; }

    public bool Enabled
    {
        get => m_Enabled && !CriticalError;
        set => m_Enabled = value;
    }

    public float RemainingTime => Math.Max(0, m_Interval - m_AccumulatedTime);

    public int RemainingSeconds => (int)MathF.Ceiling(RemainingTime);

    public bool PassedInterval => Enabled && m_AccumulatedTime >= m_Interval;

    public void Reset() => m_AccumulatedTime = 0;

    public void Update(float deltaTime) => m_AccumulatedTime = Enabled ? m_AccumulatedTime + deltaTime : 0;

    /// <summary>Returns true once per elapsed interval; the remainder counts towards the next.</summary>
    public bool RepeatInterval()
    {
        if (!PassedInterval)
            return false;
        m_AccumulatedTime = m_Interval > 0 ? m_AccumulatedTime % m_Interval : 0;
        return true;
    }
}
