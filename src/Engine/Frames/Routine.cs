namespace Marrowick.Engine;

/// <summary>
/// A coroutine: a method of a component that runs over several frames and pauses where it yields a <see cref="Wait"/>.
/// </summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait> m_Steps;
    private List<Routine>? m_Followers;
    private int m_RestsSince;
    private double m_RestEnd;
    private bool m_IsRunning;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        m_Steps = steps;
    }

    /// <summary>True after its last line, an exception or <see cref="Stop"/>.</summary>
    public bool IsDone { get; private set; }

    internal Component Owner { get; }

    public void Stop()
    {
        if (IsDone)
            return;
        if (m_IsRunning)
            IsDone = true;
        else
            End();
    }

    /// <summary>
    /// Continues if the wait is over. A wait lasts until the next frame at least, or until the end of this one.
    /// </summary>
    internal void Resume(Clock clock, bool atFrameEnd)
    {
        if (IsDone || m_Steps.Current.IsForFrameEnd != atFrameEnd || !atFrameEnd && m_RestsSince == clock.FrameNumber)
            return;
        if (!IsRested(clock))
            return;
        Advance(clock);
        // Routines that wait for this one continue in the same frame.
        if (!IsDone || atFrameEnd || m_Followers is null)
            return;
        foreach (var follower in m_Followers)
            follower.Resume(clock, atFrameEnd: false);
    }

    /// <summary>Runs up to the next yielded wait.</summary>
    internal void Advance(Clock clock)
    {
        var hasMore = false;
        m_IsRunning = true;
        try
        {
            hasMore = m_Steps.MoveNext();
        }
        catch (Exception e)
        {
            Fail(e);
        }
        m_IsRunning = false;
        m_RestsSince = clock.FrameNumber;
        if (hasMore && !IsDone)
        {
            m_RestEnd = m_Steps.Current.EndFromNow(clock);
            if (m_Steps.Current.Awaited is { } awaited)
                (awaited.m_Followers ??= []).Add(this);
            return;
        }
        End();
    }

    private bool IsRested(Clock clock)
    {
        try
        {
            return m_Steps.Current.IsOver(clock, m_RestEnd);
        }
        catch (Exception e)
        {
            Fail(e);
            return false;
        }
    }

    private void End()
    {
        IsDone = true;
        Guard.Run(m_Steps, static steps => steps.Dispose());
    }

    private void Fail(Exception fault)
    {
        Log.Error($"{Owner}: a routine failed and ends", fault);
        Stop();
    }
}
