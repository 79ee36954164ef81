using SDL;

namespace Marrowick.Engine;

/// <summary>Runs a game at its frame rate until it has ended, whatever the display does.</summary>
public sealed class FramePacer
{
    /// <summary>Seconds between two looks at whether the player is back.</summary>
    private const double AwayLength = 0.1;

    private readonly EngineHost m_Host;
    private readonly ITimeSource m_Time;
    private readonly Action<double> m_Sleep;

    public FramePacer(EngineHost host)
        : this(host, new SystemTime(), static seconds => SDL3.SDL_DelayNS((ulong)(seconds * 1e9))) { }

    internal FramePacer(EngineHost host, ITimeSource time, Action<double> sleep)
    {
        m_Host = host;
        m_Time = time;
        m_Sleep = sleep;
    }

    /// <param name="isEnough">Asked after each step; ends the run before the game has ended.</param>
    public void Run(Func<bool>? isEnough = null)
    {
        var due = m_Time.Seconds;
        while (true)
        {
            m_Host.Step();
            if (m_Host.HasEnded || isEnough?.Invoke() == true)
                return;

            // Counted from when the step was due, so that late wakings don't add up. What a long step has missed is
            // gone: the next one comes at once, and the row goes on from there.
            due += m_Host.Presence.IsAway ? AwayLength : Clock.FrameLength;
            due = Math.Max(due, m_Time.Seconds);
            while (due > m_Time.Seconds)
                m_Sleep(due - m_Time.Seconds);
        }
    }
}
