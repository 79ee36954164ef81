using SDL;

namespace Marrowick.Engine;

/// <summary>Runs the game at its frame rate until it ends, independently of the display.</summary>
public sealed class FramePacer
{
    /// <summary>Seconds between frames while the game is in the background.</summary>
    private const double AwayLength = 0.1;

    /// <summary>
    /// Seconds between frames while loading. Worker threads need this time for the results that the next frame waits
    /// for.
    /// </summary>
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

    /// <param name="isEnough">Checked after each step; true ends the run early.</param>
    public void Run(Func<bool>? isEnough = null)
    {
        do
            Step();
        while (!m_Host.HasEnded && isEnough?.Invoke() != true);
    }

    /// <summary>Waits until the next step is due, and runs it.</summary>
    public void Step()
    {
        while (m_Due > m_Time.Seconds)
            m_Sleep(m_Due - m_Time.Seconds);
        m_Host.Step();
        // Counts from the time at which the step was due, so that late wake-ups do not add up. Time lost to a long step
        // is not made up for: the next one follows at once.
        var length = m_Host.Clock.IsNextFrameDue ? HurriedLength : Clock.FrameLength;
        if (m_Host.Presence.IsAway)
            length = AwayLength;
        m_Due = Math.Max(m_Due + length, m_Time.Seconds);
    }
}
