using SDL;

namespace Marrowick.Engine;

/// <summary>Runs a game at its frame rate until it has ended, whatever the display does.</summary>
public sealed class FramePacer
{
    /// <summary>Seconds between two looks at whether the player is back.</summary>
    private const double AwayLength = 0.1;

    /// <summary>Seconds. Workers need time for what the next frame waits for.</summary>
    private const double HurriedLength = 0.002;

    private readonly EngineHost m_Host;
    private readonly ITimeSource m_Time;
    private readonly Action<double> m_Sleep;
    private double m_Due;

    public FramePacer(EngineHost host)
        : this(host, new SystemTime(), static seconds => SDL3.SDL_DelayNS((ulong)(seconds * 1e9))) { }

    internal FramePacer(EngineHost host, ITimeSource time, Action<double> sleep)
    {
        m_Host = host;
        m_Time = time;
        m_Sleep = sleep;
        m_Due = time.Seconds;
    }

    /// <param name="isEnough">Asked after each step; ends the run before the game has ended.</param>
    public void Run(Func<bool>? isEnough = null)
    {
        do
            Step();
        while (!m_Host.HasEnded && isEnough?.Invoke() != true);
    }

    /// <summary>Waits until a step is due, and runs it.</summary>
    public void Step()
    {
        while (m_Due > m_Time.Seconds)
            m_Sleep(m_Due - m_Time.Seconds);
        m_Host.Step();
        // Counted from when the step was due, so that late wakings don't add up. What a long step has missed is gone:
        // the next one comes at once, and the row goes on from there.
        var length = m_Host.Presence.IsAway ? AwayLength : m_Host.Clock.IsHurried ? HurriedLength : Clock.FrameLength;
        m_Due = Math.Max(m_Due + length, m_Time.Seconds);
    }
}
