namespace Marrowick.Game;

/// <summary>Finds the latest date that is not after a given one.</summary>
public sealed class DateTimeComparer(DateTime now)
{
    private DateTime m_MostRecentTime;

    /// <summary>Returns true, and keeps the date, when it is the latest so far.</summary>
    public bool IsMostRecent(DateTime recentTime)
    {
        if (recentTime > now || recentTime <= m_MostRecentTime)
            return false;
        m_MostRecentTime = recentTime;
        return true;
    }
}
