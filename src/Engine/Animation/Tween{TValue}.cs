namespace Marrowick.Engine;

/// <summary>Tweens a value from what it is at the start to an end value.</summary>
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

    /// <summary>Starts at this value instead of the current one.</summary>
    public Tween<TValue> From(TValue start)
    {
        m_Given = start;
        return this;
    }

    /// <summary>Adds the end value to the start value.</summary>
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

    /// <summary>Adjusts the end value for types such as angles, where several values mean the same.</summary>
    private protected virtual TValue EndFrom(TValue start, TValue end) => end;

    private protected override void Show(float share) => Write(TweenValue<TValue>.Mix(m_Start, m_End, share));
}
