using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What F11 shows over the game.</summary>
internal static class WorkshopTray
{
    public static void Add(Pane screen, ContentBuild build)
    {
        var tray = screen.Middle("Tray", 1600, 1000).Card(new Rect(1130, 60, 450, 880));
        var speed = tray.Object.AddComponent<TimeScaleView>();
        speed.m_Log2Slider = tray.Slide(new Rect(30, 30, 290, 32));
        speed.m_ScaleText = tray.Label("1", TextStyle.Number.Right, new Rect(330, 26, 90, 40));
        DiagnosticsPart.Add(tray.Part("Diagnostics", new Rect(30, 760, 390, 100)));
    }
}
