namespace Marrowick.Game;

/// <summary>Finds the latest of several dates that is not after a given one.</summary>
public sealed class DateTimeComparer(DateTime now)
{
    private DateTime m_MostRecentTime;

    /// <summary>Whether this date is the latest so far; it is kept then.</summary>
    public bool IsMostRecent(DateTime recentTime)
    {
        if (recentTime > now || recentTime <= m_MostRecentTime)
            return false;
        m_MostRecentTime = recentTime;
        return true;
    }
}
