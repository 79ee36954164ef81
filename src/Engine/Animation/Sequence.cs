namespace Marrowick.Engine;

/// <summary>
/// Tweens one after another or side by side. Each reads its start values when its turn comes. What is put into a
/// sequence runs by itself no longer.
/// </summary>
public sealed class Sequence : Tween
{
    /// <summary>In the order of their times.</summary>
    private readonly List<(double Time, Tween Tween)> m_Parts = [];

    private double m_Length;
    private double m_LastTime;
    private double m_Shown;

    public Sequence() => WithEase(Ease.Linear);

    private protected override float Length => (float)m_Length;

    /// <summary>Begins when all others have ended.</summary>
    public Sequence Append(Tween tween) => Insert((float)m_Length, tween);

    /// <summary>Begins together with the part that was added last.</summary>
    public Sequence Join(Tween tween) => Insert((float)m_LastTime, tween);

    public Sequence Insert(float seconds, Tween tween)
    {
        tween.Join(this);
        m_LastTime = seconds;
        m_Length = Math.Max(m_Length, seconds + tween.Total);
        var place = m_Parts.FindIndex(part => part.Time > seconds);
        m_Parts.Insert(place < 0 ? m_Parts.Count : place, (seconds, tween));
        return this;
    }

    public Sequence AppendInterval(float seconds) => Append(new Interval(seconds));

    /// <summary>Not called while the sequence goes back.</summary>
    public Sequence AppendCall(Action action) => Append(new Interval(0).OnEnd(action));

    public Sequence InsertCall(float seconds, Action action) => Insert(seconds, new Interval(0).OnEnd(action));

    private protected override void Show(float share)
    {
        var time = share * m_Length;
        if (time >= m_Shown)
            GoOn(time);
        else
            GoBack(time);
        m_Shown = time;
    }

    private void GoOn(double time)
    {
        for (var i = 0; i < m_Parts.Count && IsAlive; i++)
        {
            var (start, part) = m_Parts[i];
            if (start > time + Tolerance)
                return;
            if (!part.HasEnded)
                part.MoveTo(Math.Max(0, time - start));
        }
    }

    private void GoBack(double time)
    {
        for (var i = m_Parts.Count - 1; i >= 0; i--)
        {
            var (start, part) = m_Parts[i];
            if (time <= start)
                part.Rewind();
            else if (time < start + part.Total)
                part.MoveTo(time - start);
        }
    }
}
