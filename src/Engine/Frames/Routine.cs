namespace Marrowick.Engine;

/// <summary>A method of a component that runs over several frames, resting where it yields a <see cref="Wait"/>.</summary>
public sealed class Routine
{
    private readonly IEnumerator<Wait> m_Steps;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        m_Steps = steps;
    }

    /// <summary>True after its last line, a fault, or <see cref="Stop"/>.</summary>
    public bool IsDone { get; private set; }

    internal Component Owner { get; }

    internal bool IsForFrameEnd => !IsDone && m_Steps.Current.IsForFrameEnd;

    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        if (!m_IsRunning)
            m_Steps.Dispose();
    }

    private bool m_IsRunning;

    /// <summary>Goes on to the next wait if the present one is over.</summary>
    internal void Resume(Clock clock)
    {
        try
        {
            if (!IsDone && m_Steps.Current.IsOver(clock))
                Advance();
        }
        catch (Exception e)
        {
            Log.Error($"{Owner}: a routine failed and ends", e);
            Stop();
        }
    }

    internal void Begin()
    {
        try
        {
            Advance();
        }
        catch (Exception e)
        {
            Log.Error($"{Owner}: a routine failed and ends", e);
            Stop();
        }
    }

    private void Advance()
    {
        m_IsRunning = true;
        bool hasMore;
        try
        {
            hasMore = m_Steps.MoveNext();
        }
        finally
        {
            m_IsRunning = false;
        }
        if (IsDone)
            m_Steps.Dispose();
        else if (!hasMore)
            Stop();
    }
}
