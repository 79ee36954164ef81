/*
 * Builds a scrolling text window, hands its window, title, scroll list and text to a Reader
 * component, and registers the finished screen as a built-in scene under the name it was created
 * with.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window for the game's own web pages, and messages of links.</summary>
internal sealed class LinksContent() : FeatureContent("links")
{
    private const float Width = 760;
    private const float Height = 800;

    public override void Add(ContentBuild build)
    {
        var screen = Pane.Screen(ScenePaths.kReader.name!, build.Kit);
        var reader = screen.Object.AddComponent<Reader>();
        var panel = screen.OpenWindow(Width, Height);
        panel.FadeWhenCovered();
        reader.m_Window = panel.Behaviour;
        reader.m_Title = panel.Title("A page", width: 460);

        panel.HostNellAnywhere(build, "icon-scroll", 1.9f);
        // The list is 660 by 680, which leaves 50 free on the left and right, 76 above for the
        // title and 44 below.
        var list = panel.ScrollList(new Rect(50, 76, Width - 100, Height - 120), gap: 0);
        var column = list.Object.GetComponent<ColumnLayout>()!;
        column.ControlsWidth = column.ControlsHeight = true;
        // Keeps the last line out of the faded edge.
        column.Padding = new Edges(0, 16 * Pane.Unit, 0, 0);
        reader.m_Scroll = list.Behaviour;
        reader.m_Text = list.Paragraph("", TextStyle.Body.Left);
        // Long texts use the whole width.
        reader.m_Text.Block.HasEvenLines = false;

        // The button and the back key share one handler, so closing works the same either way.
        panel.CloseButton().onTapped.Calls(reader, r => r.OnCloseButtonPressed);
        screen.BackKey().Calls(reader, r => r.OnCloseButtonPressed);
        build.BuiltIn.AddScene(ScenePaths.kReader.name!, screen.Object);
    }
}
