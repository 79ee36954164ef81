namespace Marrowick.Engine;

/// <summary>
/// Plays tweens one after another or in parallel. Each reads its start value when its turn comes. A tween in a sequence
/// no longer runs by itself.
/// </summary>
public sealed class Sequence : Tween
{
    /// <summary>Sorted by start time.</summary>
    private readonly List<(double Time, Tween Tween)> m_Parts = [];

    private double m_Length;
    private double m_LastTime;
    private double m_Shown;

    public Sequence() => WithEase(Ease.Linear);

    private protected override float Length => (float)m_Length;

    /// <summary>Starts a tween when all others have ended.</summary>
    public Sequence Append(Tween tween) => Insert((float)m_Length, tween);

    /// <summary>Starts a tween together with the one that was added last.</summary>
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

    /// <summary>Calls an action after everything so far. Not called while the sequence plays backwards.</summary>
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
