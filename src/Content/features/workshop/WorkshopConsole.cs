/*
 * Puts a log on the lower half of a 1600 by 1000 page and hands it to a GameLogView component.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What F10 shows.</summary>
internal static class WorkshopConsole
{
    public static void Add(Pane screen, ContentBuild build)
    {
        var page = screen.Middle("Page", 1600, 1000);
        var log = page.LogText(new Rect(30, 480, 1540, 490));
        log.SceneObject.AddComponent<GameLogView>().m_Log = log;
    }
}
