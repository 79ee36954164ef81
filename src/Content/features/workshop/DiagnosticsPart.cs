using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Switches of the tray, for those who test the game from outside.</summary>
internal static class DiagnosticsPart
{
    public static void Add(Pane pane)
    {
        var view = pane.Object.AddComponent<DiagnosticsView>();
        view.m_ListenToggle = pane.Tick("Answer on port 8080", new Rect(0, 0, 390, 48));
        view.m_RecordToggle = pane.Tick("Record taps", new Rect(0, 50, 390, 48));
    }
}
