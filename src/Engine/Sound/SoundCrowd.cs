namespace Marrowick.Engine;

/// <summary>Counts starts of sounds that would only rattle if there were more of them.</summary>
internal sealed class SoundCrowd
{
    private const int Most = 6;

    /// <summary>Seconds.</summary>
    private const double Span = 0.5;

    private readonly Queue<double> m_Starts = new();

    /// <summary>False when there were too many just before.</summary>
    /// <param name="now">Seconds.</param>
    public bool TryJoin(double now)
    {
        while (m_Starts.TryPeek(out var first) && now - first >= Span)
            m_Starts.Dequeue();
        if (m_Starts.Count == Most)
            return false;
        m_Starts.Enqueue(now);
        return true;
    }
}
