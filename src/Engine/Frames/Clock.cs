namespace Marrowick.Engine;

/// <summary>All clocks of the game. Only the real time advances within a frame.</summary>
public sealed class Clock
{
    /// <summary>Frames per second, whatever the display does; some rules count frames.</summary>
    public const int FrameRate = 30;

    public const double FrameLength = 1.0 / FrameRate;

    /// <summary>
    /// Longest frame that counts, in seconds: a hitch while loading must not use up the time of a level.
    /// </summary>
    private const double LongestFrame = 0.1;

    /// <summary>Tolerance in seconds for rounding errors in sums of frame lengths.</summary>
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
    /// Real seconds since the start. It also advances in long frames, at time scale 0 and while the game is in the
    /// background.
    /// </summary>
    public double RealTime => m_Source.Seconds - m_StartTime;

    /// <summary>Scaled seconds that the physics has simulated so far.</summary>
    public double PhysicsTime { get; internal set; }

    /// <inheritdoc cref="ITimeSource.LocalDate"/>
    public DateTimeOffset LocalDate => m_Source.LocalDate;

    public DateTimeOffset UtcDate => m_Source.UtcDate;

    /// <summary>
    /// At least 0. Used by developer tools and to skip scenes in town; pausing a level works otherwise.
    /// </summary>
    public float TimeScale
    {
        get => m_TimeScale;
        set => m_TimeScale = Math.Max(0, value);
    }

    /// <summary>
    /// Set while the player waits for work that takes many frames: they run without pauses in between, and only some
    /// are drawn.
    /// </summary>
    public bool IsHurried { get; set; }

    /// <summary>
    /// Asked at the end of each frame: whether the player waits for what the next one brings. It then follows at once,
    /// and this one is only drawn if a picture is due.
    /// </summary>
    public Func<bool>? IsNextFrameAwaited { get; set; }

    /// <summary>True when the next frame is to follow at once.</summary>
    internal bool IsNextFrameDue => IsHurried || IsNextFrameAwaited?.Invoke() == true;

    /// <summary>True when this game time has been reached.</summary>
    internal bool IsDue(double gameTime) => gameTime <= GameTime + Tolerance;

    internal bool IsDueInReality(double realTime) => realTime <= RealTime + Tolerance;

    /// <summary>Makes the next frame count as one of ordinary length, however long the pause was.</summary>
    internal void Pause() => m_HasPaused = true;

    /// <summary>Returns whether this frame is to be drawn.</summary>
    internal bool TakePictureTurn()
    {
        if (UnscaledGameTime < m_NextPicture - Tolerance && IsNextFrameDue)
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
