namespace Marrowick.Engine;

/// <summary>All clocks of the game. All but the real time stand still within a frame.</summary>
public sealed class Clock
{
    /// <summary>Frames a second, whatever the display does; some rules count frames.</summary>
    public const int FrameRate = 30;

    public const double FrameLength = 1.0 / FrameRate;

    /// <summary>A hitch while loading must not eat the time of a level.</summary>
    private const double LongestFrame = 0.1;

    /// <summary>Sums of frame lengths miss a round number by less than this.</summary>
    private const double Tolerance = 1e-6;

    private readonly ITimeSource m_Source;
    private readonly double m_StartTime;
    private double m_LastStep;
    private double m_NextPicture;
    private bool m_HasPaused = true;
    private float m_TimeScale = 1;

    internal Clock(ITimeSource source)
    {
        m_Source = source;
        m_StartTime = source.Seconds;
    }

    public int FrameNumber { get; private set; }

    /// <summary>Scaled seconds since the last frame.</summary>
    public float FrameTime { get; private set; }

    /// <summary>Scaled seconds since the start.</summary>
    public double GameTime { get; private set; }

    public float UnscaledFrameTime { get; private set; }

    public double UnscaledGameTime { get; private set; }

    /// <summary>
    /// Seconds since the start that run on in long frames, at time scale 0 and while the player is away.
    /// </summary>
    public double RealTime => m_Source.Seconds - m_StartTime;

    /// <summary>Scaled seconds that the physics has simulated.</summary>
    public double PhysicsTime { get; internal set; }

    /// <inheritdoc cref="ITimeSource.LocalDate"/>
    public DateTimeOffset LocalDate => m_Source.LocalDate;

    public DateTimeOffset UtcDate => m_Source.UtcDate;

    /// <summary>0 or more. For developer tools only: a level's pause works otherwise.</summary>
    public float TimeScale
    {
        get => m_TimeScale;
        set => m_TimeScale = Math.Max(0, value);
    }

    /// <summary>
    /// The player waits for what takes many frames: they follow each other at once, and pictures keep their rate.
    /// </summary>
    public bool IsHurried { get; set; }

    /// <summary>Whether a moment of the game time has come.</summary>
    internal bool IsDue(double gameTime) => gameTime <= GameTime + Tolerance;

    internal bool IsDueInReality(double realTime) => realTime <= RealTime + Tolerance;

    /// <summary>The next frame counts as one of ordinary length, however long nothing ran.</summary>
    internal void Pause() => m_HasPaused = true;

    /// <summary>Whether this frame is one of those that are drawn.</summary>
    internal bool TakePictureTurn()
    {
        if (IsHurried && UnscaledGameTime < m_NextPicture - Tolerance)
            return false;
        m_NextPicture = UnscaledGameTime + FrameLength;
        return true;
    }

    internal void Advance()
    {
        var now = m_Source.Seconds;
        var elapsed = m_HasPaused || m_Source.IsDriven ? FrameLength : Math.Min(now - m_LastStep, LongestFrame);
        m_LastStep = now;
        m_HasPaused = false;

        FrameNumber++;
        UnscaledFrameTime = (float)elapsed;
        UnscaledGameTime += elapsed;
        FrameTime = (float)(elapsed * TimeScale);
        GameTime += elapsed * TimeScale;
    }
}
