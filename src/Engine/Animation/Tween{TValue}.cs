namespace Marrowick.Engine;

/// <summary>Leads a value from where it is when the tween begins to an end.</summary>
public abstract class Tween<TValue> : Tween where TValue : struct
{
    private readonly TValue m_Way;
    private readonly float m_Length;
    private TValue? m_Given;
    private TValue m_Start;
    private TValue m_End;
    private bool m_IsRelative;

    private protected Tween(TValue end, float seconds)
    {
        m_Way = end;
        m_Length = Math.Max(0, seconds);
    }

    private protected override float Length => m_Length;

    /// <summary>Starts here, not where the value is.</summary>
    public Tween<TValue> From(TValue start)
    {
        m_Given = start;
        return this;
    }

    /// <summary>The end is counted from the start.</summary>
    public Tween<TValue> Relative()
    {
        m_IsRelative = true;
        return this;
    }

    private protected abstract TValue Read();

    private protected abstract void Write(TValue value);

    private protected override void Begin()
    {
        m_Start = m_Given ?? Read();
        m_End = m_IsRelative ? TweenValue<TValue>.Add(m_Start, m_Way) : EndFrom(m_Start, m_Way);
    }

    /// <summary>For values that have several ways to one end.</summary>
    private protected virtual TValue EndFrom(TValue start, TValue end) => end;

    private protected override void Show(float share) => Write(TweenValue<TValue>.Mix(m_Start, m_End, share));
}
