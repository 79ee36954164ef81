using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Diagnostic switches of the developer tray, for external testers.</summary>
internal static class DiagnosticsPart
{
    public static void Add(ToolPage page)
    {
        var view = page.Object.AddComponent<DiagnosticsView>();
        view.m_ListenToggle = page.Toggle("Answer on port 8080", WorkshopTray.Width);
        view.m_RecordToggle = page.Toggle("Record taps", WorkshopTray.Width);
    }
}
