namespace Marrowick.Engine;

/// <summary>
/// An animation by code: a changing value, or a <see cref="Sequence"/> of tweens. It starts in the animation stage of
/// the frame in which it was created. Set options before that.
/// </summary>
public abstract class Tween
{
    /// <summary>Tolerance in seconds for rounding errors in sums of frame lengths.</summary>
    private protected const double Tolerance = 1e-5;

    private readonly int m_FirstFrame = Runtime.Clock.FrameNumber;
    private Ease m_Ease = Ease.OutQuadratic;
    private Curve? m_Curve;
    private float m_Delay;
    private int m_Passes = 1;
    private bool m_IsEndless;
    private bool m_GoesBack;
    private bool m_IsInRealTime;
    private EngineObject? m_Owner;

    private Action? m_Begun;
    private Action? m_Stepped;
    private Action? m_PassEnded;
    private Action? m_Ended;

    private double m_Time;
    private int m_Pass;
    private bool m_HasBegun;
    private bool m_IsOver;
    private Sequence? m_Sequence;

    private protected Tween() => Runtime.Tweens.Add(this);

    /// <summary>
    /// False after its end or when it was stopped. In a sequence, true as long as the sequence is alive.
    /// </summary>
    public bool IsAlive => !m_IsOver && !HasLostTarget && m_Sequence is not { IsAlive: false };

    public bool IsPaused { get; private set; }

    public bool IsPlaying => IsAlive && !IsPaused;

    /// <summary>Seconds including all repeats; infinite for an endless one.</summary>
    public float TimeLeft => IsAlive ? (float)(Total - m_Time) : 0;

    internal object? Name { get; private set; }

    internal bool IsInSequence => m_Sequence is not null;

    /// <summary>Reset when its sequence plays it again.</summary>
    internal bool HasEnded { get; private set; }

    /// <summary>Seconds of the delay and all repeats.</summary>
    internal double Total => m_IsEndless ? double.PositiveInfinity : m_Delay + (double)Length * m_Passes;

    private protected virtual bool HasLostTarget => m_Owner is { IsGone: true };

    /// <summary>Seconds of one repeat.</summary>
    private protected abstract float Length { get; }

    /// <summary>Tweens any value that can be read and written: a number, vector or colour.</summary>
    public static Tween<TValue> Value<TValue>(Func<TValue> read, Action<TValue> write, TValue end, float seconds)
        where TValue : struct =>
        new TargetTween<(Func<TValue> Read, Action<TValue> Write), TValue>(
            (read, write), static t => t.Read(), static (t, value) => t.Write(value), end, seconds);

    public Tween WithEase(Ease ease)
    {
        m_Ease = ease;
        m_Curve = null;
        return this;
    }

    /// <param name="curve">Progress over time, both from 0 to 1.</param>
    public Tween WithEase(Curve curve)
    {
        m_Curve = curve;
        return this;
    }

    public Tween WithDelay(float seconds)
    {
        m_Delay = Math.Max(0, seconds);
        return this;
    }

    /// <param name="goesBack">
    /// Plays every second repeat backwards; otherwise each starts again from the beginning.
    /// </param>
    public Tween Repeat(int passes, bool goesBack = false)
    {
        m_Passes = Math.Max(1, passes);
        m_GoesBack = goesBack;
        return this;
    }

    public Tween RepeatForever(bool goesBack = false)
    {
        m_IsEndless = true;
        m_GoesBack = goesBack;
        return this;
    }

    /// <summary>Ignores the time scale.</summary>
    public Tween InRealTime()
    {
        m_IsInRealTime = true;
        return this;
    }

    /// <summary>Sets a name for <see cref="Tweens.Kill"/>. Names are compared with Equals.</summary>
    public Tween Named(object name)
    {
        Name = name;
        return this;
    }

    /// <summary>Ends silently when this object is destroyed.</summary>
    public Tween BoundTo(EngineObject owner)
    {
        m_Owner = owner;
        return this;
    }

    /// <summary>Called after the delay.</summary>
    public Tween OnBegin(Action action)
    {
        m_Begun += action;
        return this;
    }

    public Tween OnStep(Action action)
    {
        m_Stepped += action;
        return this;
    }

    public Tween OnPassEnd(Action action)
    {
        m_PassEnded += action;
        return this;
    }

    /// <summary>Called when it reaches the end, also by <see cref="Finish"/>, but not when it is stopped.</summary>
    public Tween OnEnd(Action action)
    {
        m_Ended += action;
        return this;
    }

    /// <summary>Stops at the current value, without any further callbacks.</summary>
    public void Kill() => m_IsOver = true;

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    /// <summary>Jumps to the end; an endless one to the end of the current repeat.</summary>
    public void Finish()
    {
        if (!IsAlive)
            return;
        if (m_IsEndless)
        {
            m_IsEndless = false;
            m_Passes = m_Pass + 1;
        }
        MoveTo(Total);
    }

    internal void Advance(Clock clock)
    {
        if (!IsPlaying)
            return;
        // A tween created in this frame starts at 0.
        var step = clock.FrameNumber == m_FirstFrame ? 0 : m_IsInRealTime ? clock.UnscaledFrameTime : clock.FrameTime;
        MoveTo(m_Time + step);
    }

    internal void Join(Sequence sequence)
    {
        if (m_IsEndless)
            throw new InvalidOperationException("A sequence would never come to what follows an endless part.");
        m_Sequence = sequence;
    }

    /// <summary>Moves to a time: forwards or, in a sequence that plays backwards, backwards.</summary>
    internal void MoveTo(double time)
    {
        if (!IsAlive)
            return;
        if (time < m_Delay)
        {
            Rewind();
            m_Time = time;
            return;
        }
        m_Time = time > Total - Tolerance ? Total : time;
        if (!m_HasBegun)
        {
            m_HasBegun = true;
            Begin();
            Guard.Raise(m_Begun);
        }
        if (IsAlive)
            ShowAt(m_Time - m_Delay);
        if (!IsAlive)
            return;
        Guard.Raise(m_Stepped);
        var isNews = !HasEnded;
        HasEnded = m_Time >= Total;
        if (IsAlive && isNews && HasEnded)
            End();
    }

    /// <summary>Returns to the start, to be played again.</summary>
    internal void Rewind()
    {
        m_Time = m_Pass = 0;
        HasEnded = false;
        if (m_HasBegun && IsAlive)
            ShowPass(0);
        m_HasBegun = false;
    }

    /// <summary>Reads the start value.</summary>
    private protected virtual void Begin() { }

    /// <param name="share">Progress within one repeat. Some easing curves leave the range from 0 to 1.</param>
    private protected abstract void Show(float share);

    private void End()
    {
        if (!IsInSequence)
            Kill();
        Guard.Raise(m_PassEnded);
        Guard.Raise(m_Ended);
    }

    /// <param name="time">Time after the delay.</param>
    private void ShowAt(double time)
    {
        var length = Length;
        var last = m_IsEndless ? int.MaxValue : m_Passes - 1;
        // An endless tween of length 0 completes one repeat per frame.
        var pass = length > 0 ? (int)Math.Min(time / length, last) : m_IsEndless ? m_Pass + 1 : last;
        while (m_Pass < pass && IsAlive)
        {
            ShowPass(1);
            m_Pass++;
            if (!m_GoesBack)
                ShowPass(0);
            Guard.Raise(m_PassEnded);
        }
        m_Pass = pass;
        if (IsAlive)
            ShowPass(length > 0 ? (float)(time / length - pass) : 1);
    }

    private void ShowPass(float share)
    {
        if (m_GoesBack && m_Pass % 2 == 1)
            share = 1 - share;
        Show(m_Curve is null ? m_Ease.At(share) : m_Curve.At(share));
    }
}
