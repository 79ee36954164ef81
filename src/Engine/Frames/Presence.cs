namespace Marrowick.Engine;

/// <summary>
/// Whether the player is here. Turns what happens to the window into reports to every component, and never reports
/// a loss without an earlier focus, nor a return without its loss.
/// </summary>
public sealed class Presence
{
    private readonly Queue<Action<Component>> m_Reports = new();
    private readonly Queue<PlatformEventKind> m_Events = new();
    private bool m_HasHadFocus;
    private bool m_HasLostFocus;
    private bool m_IsPaused;

    internal Presence() { }

    /// <summary>No frames run until the player is back.</summary>
    public bool IsAway => m_HasLostFocus || m_IsPaused;

    internal bool HasNews => m_Events.Count > 0;

    internal bool CloseAsked { get; private set; }

    internal void Take(PlatformEventKind kind) => m_Events.Enqueue(kind);

    /// <summary>Tells all components in order of the events.</summary>
    internal void Report(Func<List<Component>> everyone)
    {
        while (m_Events.TryDequeue(out var kind))
            Translate(kind);
        while (m_Reports.TryDequeue(out var report))
        {
            foreach (var component in everyone())
            {
                if (component.CreatedRan && !component.IsGone)
                    Guard.Run(component, report);
            }
        }
    }

    private void Translate(PlatformEventKind kind)
    {
        switch (kind)
        {
            case PlatformEventKind.FocusGained:
                m_HasHadFocus = true;
                RegainFocus();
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
                m_IsPaused = false;
                m_Reports.Enqueue(static c => c.Resumed());
                RegainFocus();
                break;
            case PlatformEventKind.CloseAsked:
                CloseAsked = true;
                break;
        }
    }

    private void LoseFocus()
    {
        if (!m_HasHadFocus || m_HasLostFocus)
            return;
        m_HasLostFocus = true;
        m_Reports.Enqueue(static c => c.FocusLost());
    }

    private void RegainFocus()
    {
        if (!m_HasLostFocus)
            return;
        m_HasLostFocus = false;
        m_Reports.Enqueue(static c => c.FocusRegained());
    }
}
