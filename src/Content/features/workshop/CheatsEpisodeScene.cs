/*
 * Builds the page of cheats for episode levels, which a button of CheatsLevelsPart opens by the
 * text "CheatsEpisode", so the name given to ToolScene here and the text there must change
 * together.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class CheatsEpisodeScene() : ToolScene("CheatsEpisode", "Episode levels")
{
    public override bool IsTest => false;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var view = page.ToolScreen.SceneObject.AddComponent<CheatsViewEpisode>();
        page.ToolScreen.Closing.Calls(view, static v => v.OnCloseButton);
        view.m_EpisodeLevelsUnlocked = page.Toggle("Levels are open (idle)", 400);
        page.Button("Info").Clicked.Calls(view, static v => v.OnInfoButtonPressed);
        page.Button("Status (idle)").Clicked.Calls(view, static v => v.OnStatusButton);
    }
}
