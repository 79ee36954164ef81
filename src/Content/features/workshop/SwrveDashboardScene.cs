/*
 * Builds a page with a fixed notice and an empty log, and hands their label, font and scroll view
 * to the dashboard component.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Page about campaign messages. There are none, so it only shows their place.</summary>
internal sealed class SwrveDashboardScene() : ToolScene(ScenePaths.kSwrveDashboard.name!, "Campaigns (idle)")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        var dashboard = page.ToolScreen.SceneObject.AddComponent<SwrveDashboard>();
        dashboard.m_EnvironmentValueLabel = page.Text("No service sends messages to this machine.", 800);
        dashboard.m_LabelFont = TextStyle.Small.Font;
        var lines = page.Log("Campaigns");
        // The dashboard takes the scroll view of the log and the LogViewer goes on its label, so
        // both work on one log.
        dashboard.m_SwrveInfoScrollView = lines.m_View;
        lines.m_Label.SceneObject.AddComponent<LogViewer>().m_TopicToDisplay = "Campaigns";
    }
}
