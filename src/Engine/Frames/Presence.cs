namespace Marrowick.Engine;

/// <summary>
/// Whether the player is here. Turns what happens to the window into reports to every component, and never reports
/// a loss without an earlier focus, nor a return without its loss.
/// </summary>
public sealed class Presence
{
    private readonly Queue<Action<Component>> m_Reports = new();
    private bool m_HasHadFocus;
    private bool m_HasLostFocus;
    private bool m_IsPaused;

    internal Presence() { }

    /// <summary>No frames run until the player is back.</summary>
    public bool IsAway => m_HasLostFocus || m_IsPaused;

    internal void Take(PlatformEventKind kind)
    {
        switch (kind)
        {
            case PlatformEventKind.FocusGained:
                m_HasHadFocus = true;
                Return();
                break;
            case PlatformEventKind.FocusLost:
                LoseFocus();
                break;
            case PlatformEventKind.Minimised when !m_IsPaused:
                LoseFocus();
                m_IsPaused = true;
                m_Reports.Enqueue(static c => c.Paused());
                break;
            case PlatformEventKind.Restored when m_IsPaused:
                Return();
                break;
        }
    }

    /// <summary>Tells all components, in order of the events. False when there was nothing to tell.</summary>
    internal bool Report(SceneList scenes)
    {
        var hasNews = m_Reports.Count > 0;
        while (m_Reports.TryDequeue(out var report))
            scenes.TellEveryone(report);
        return hasNews;
    }

    private void LoseFocus()
    {
        if (!m_HasHadFocus || m_HasLostFocus)
            return;
        m_HasLostFocus = true;
        m_Reports.Enqueue(static c => c.FocusLost());
    }

    /// <summary>
    /// Systems differ in whether a restored window hears of its focus first; the game always hears it last.
    /// </summary>
    private void Return()
    {
        if (m_IsPaused)
            m_Reports.Enqueue(static c => c.Resumed());
        if (m_HasLostFocus)
            m_Reports.Enqueue(static c => c.FocusRegained());
        m_IsPaused = m_HasLostFocus = false;
    }
}
