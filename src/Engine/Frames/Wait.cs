namespace Marrowick.Engine;

/// <summary>What a <see cref="Routine"/> yields: how long it rests.</summary>
public readonly struct Wait
{
    private readonly Kind m_Kind;
    private readonly double m_Until;
    private readonly object? m_Condition;

    private Wait(Kind kind, double until = 0, object? condition = null)
    {
        m_Kind = kind;
        m_Until = until;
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

    /// <summary>Until the picture of this frame is drawn.</summary>
    public static Wait FrameEnd => new(Kind.FrameEnd);

    /// <summary>Scaled seconds.</summary>
    public static Wait Seconds(float seconds) => new(Kind.GameTime, Runtime.Clock.GameTime + seconds);

    /// <summary>Seconds of the world outside, whatever the time scale.</summary>
    public static Wait RealSeconds(float seconds) => new(Kind.RealTime, Runtime.Clock.RealTime + seconds);

    /// <summary>Asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, condition: condition);

    public static Wait For(Routine routine) => new(Kind.Routine, condition: routine);

    internal bool IsForFrameEnd => m_Kind == Kind.FrameEnd;

    /// <summary>The routine that has to end first, if that is what is waited for.</summary>
    internal Routine? Awaited => m_Condition as Routine;

    internal bool IsOver(Clock clock) => m_Kind switch
    {
        Kind.GameTime => clock.IsDue(m_Until),
        Kind.RealTime => clock.IsDueInReality(m_Until),
        Kind.Condition => ((Func<bool>)m_Condition!)(),
        Kind.Routine => Awaited!.IsDone,
        _ => true,
    };
}
