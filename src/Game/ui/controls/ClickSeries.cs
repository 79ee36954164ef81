using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Recognises clicks that were still meant to open a box, so that they do not close it before the player sees what was in
/// it. Times are in seconds.
/// </summary>
internal struct ClickSeries
{
    private const double Pause = 1;

    /// <summary>Time after which any click counts, for players who never pause.</summary>
    private const double LongestWait = 2;

    private double m_LastClick, m_ShownAt;

    /// <summary>Call when the contents can be seen.</summary>
    public void Show() => m_ShownAt = Runtime.Clock.RealTime;

    /// <summary>Call for every click. Returns whether it may close what is shown.</summary>
    public bool IsOver()
    {
        var now = Runtime.Clock.RealTime;
        var isOver = now - m_LastClick >= Pause || now - m_ShownAt >= LongestWait;
        m_LastClick = now;
        return isOver;
    }
}
