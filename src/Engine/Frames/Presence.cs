namespace Marrowick.Engine;

/// <summary>
/// Tracks whether the player is at the game, and reports window events to every component. A focus loss is reported
/// only after a focus gain, and a return only after a loss.
/// </summary>
public sealed class Presence
{
    private readonly Queue<Action<Component>> m_Reports = new();
    private bool m_HasHadFocus;
    private bool m_HasLostFocus;
    private bool m_IsPaused;

    internal Presence() { }

    /// <summary>True while the game has no focus or is minimised. No frames run then.</summary>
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

    /// <summary>Reports pending events to all components, in order. Returns false when there were none.</summary>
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
    /// Reports the end of a pause before the focus gain: desktops differ in the order for a restored window.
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
