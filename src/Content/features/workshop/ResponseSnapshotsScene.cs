/*
 * Builds the settings page for recorded server responses: two toggles handed to a view component,
 * whose Close runs when the scene closes.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class ResponseSnapshotsScene()
    : ToolScene(ScenePaths.kResponseSnapshotsMenu.name!, "Answers of the server in files")
{
    /// <summary>
    /// Keeps the page off the TestMain menu; a button in TestLoadingScene adds it instead.
    /// </summary>
    public override bool IsTest => false;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var view = page.ToolScreen.SceneObject.AddComponent<HttpResponseSnapshotterSettingsView>();
        page.ToolScreen.Closing.Calls(view, static v => v.Close);
        view.m_SaveSnapshotToggle = page.Toggle("Keep them (idle)", 400);
        view.m_UseSnapshotToggle = page.Toggle("Use them (idle)", 400);
    }
}
