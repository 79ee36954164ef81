using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Help screen with the pages that answer its questions.</summary>
internal sealed class HelpContent() : FeatureContent("help")
{
    private const float Width = 640;
    private const float Side = 40;
    private const float Step = 74;

    private static readonly (string Page, string Icon)[] s_Questions =
    [
        ("stars", "star-24"),
        ("energy", "icon-energy"),
        ("pearls", "icon-pearl"),
        ("boosts", "icon-shoe"),
        ("clips", "icon-play"),
        ("save", "icon-book"),
        ("codes", "icon-gift"),
        ("privacy", "icon-shield"),
    ];

    public override void Add(ContentBuild build)
    {
        const float top = 62;
        var screen = Pane.Screen(ScenePaths.kHelp.name!, build.Kit);
        var help = screen.Object.AddComponent<HelpWindow>();
        var panel = screen.OpenWindow(Width, top + s_Questions.Length * Step + 24);
        panel.FadeWhenCovered();
        help.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Help", width: 260), "Help:Title");
        panel.HostNellAnywhere(build, "icon-book", 1.9f);
        for (var i = 0; i < s_Questions.Length; i++)
        {
            var (page, icon) = s_Questions[i];
            var place = panel.Part("Question", new Rect(Side, top + i * Step, Width - 2 * Side, 62));
            var button = place.IconButton(page, icon, TextStyle.Body.Left);
            Pane.Localize(button, $"Page:{page}:Title");
            button.onTapped.Calls(help, h => h.OnQuestionPressed, page);
        }
        panel.CloseButton().onTapped.Calls(help, h => h.OnClosePressed);
        screen.BackKey().Calls(help, h => h.OnClosePressed);
        build.Bundle(ScenePaths.kHelp.bundle!).AddScene(ScenePaths.kHelp.name!, screen.Object);
    }
}
