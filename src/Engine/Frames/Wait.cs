namespace Marrowick.Engine;

/// <summary>Yielded by a <see cref="Routine"/> to pause it.</summary>
public readonly struct Wait
{
    private readonly Kind m_Kind;
    private readonly float m_Seconds;
    private readonly object? m_Condition;

    private Wait(Kind kind, float seconds = 0, object? condition = null)
    {
        m_Kind = kind;
        m_Seconds = seconds;
        m_Condition = condition;
    }

    private enum Kind
    {
        NextFrame,
        GameTime,
        RealTime,
        FrameEnd,
        Condition,
        Routine,
    }

    public static Wait NextFrame => default;

    /// <summary>Waits until this frame has been drawn.</summary>
    public static Wait FrameEnd => new(Kind.FrameEnd);

    /// <summary>Waits for scaled seconds.</summary>
    public static Wait Seconds(float seconds) => new(Kind.GameTime, seconds);

    /// <summary>Waits for real seconds, whatever the time scale.</summary>
    public static Wait RealSeconds(float seconds) => new(Kind.RealTime, seconds);

    /// <summary>Waits until the condition is true; it is checked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, condition: condition);

    public static Wait For(Routine routine) => new(Kind.Routine, condition: routine);

    internal bool IsForFrameEnd => m_Kind == Kind.FrameEnd;

    /// <summary>The routine that this wait is for, if any.</summary>
    internal Routine? Awaited => m_Condition as Routine;

    /// <summary>Time at which a wait that begins now ends, on the clock that it uses.</summary>
    internal double EndFromNow(Clock clock) =>
        m_Seconds + (m_Kind == Kind.RealTime ? clock.RealTime : clock.GameTime);

    /// <param name="end">Result of <see cref="EndFromNow"/> when the wait began.</param>
    internal bool IsOver(Clock clock, double end) => m_Kind switch
    {
        Kind.GameTime => clock.IsDue(end),
        Kind.RealTime => clock.IsDueInReality(end),
        Kind.Condition => ((Func<bool>)m_Condition!)(),
        Kind.Routine => Awaited!.IsDone,
        _ => true,
    };
}
