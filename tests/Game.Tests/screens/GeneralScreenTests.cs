using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class GeneralScreenTests : GameTest
{
    [Fact]
    public void Credits_run_up_the_screen_without_their_comments_and_begin_anew()
    {
        var menu = OpenCredits("; a comment\nSoup\n\n Otis \n");
        Assert.Empty(Lines());
        Step(60);
        // Given as the id of a text, or as the text itself. Empty lines take up space.
        Assert.Equal(["Soup", " ", "Otis", " "], Lines());
        for (var i = 0; i < 600 && Lines().Count > 0; i++)
            Step();
        Assert.Empty(Lines());
        Step(60);
        Assert.Equal("Soup", Lines()[0]);

        List<string> Lines() =>
            [.. menu.scrollObjectRoot.SceneObject.FindAllBelow<Label>().Select(static label => label.Text)];
    }

    [Fact]
    public void Tips_come_in_an_order_of_their_own_until_all_have_been_seen_and_the_player_can_go_on()
    {
        var splash = SceneObject.Draft("Splash", null, new CanvasTransform()).AddComponent<OpeningSplash>();
        splash.playButton = SceneObject.Draft("Play", splash.SceneObject).AddComponent<Button>();
        splash.tipText = SceneObject.Draft("Tip", splash.SceneObject).AddComponent<Label>();
        splash.tipStrings = ["A", "B", "C"];
        Load(new Engine.Tests.TestScene("Splash", () => [splash.SceneObject.Complete()]));

        Step(30);
        var tips = new List<string>();
        for (var i = 0; i < 6; i++)
        {
            tips.Add(splash.tipText.Text);
            Assert.Equal(i > 1, splash.playButton.SceneObject.IsActive);
            Step(61);
        }
        Assert.Equal(["A", "B", "C"], tips.Take(3).Order());
        Assert.Equal(tips.Take(3), tips.Skip(3));
    }

    private CreditsMenu OpenCredits(string lines)
    {
        var canvas = CanvasDraft.Make("Credits");
        var menu = canvas.AddComponent<CreditsMenu>();
        var view = SceneObject.Draft("View", canvas, new CanvasTransform { SizeDelta = new Vector2(400, 100) });
        menu.scrollObjectRoot = (CanvasTransform)SceneObject.Draft("Lines", view, new CanvasTransform()).Transform;
        menu.textLineToClone = SceneObject.Draft("Line", canvas, new CanvasTransform { SizeDelta = new Vector2(400, 20) })
            .AddComponent<Label>();
        (menu.creditsTextAsset, menu.scrollSpeed) = (new TextAsset(lines), 100);
        Load(new Engine.Tests.TestScene("Credits", () => [canvas]));
        return menu;
    }
}
