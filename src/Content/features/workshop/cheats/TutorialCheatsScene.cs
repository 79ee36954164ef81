/*
 * Builds a screen for a TutorialCheatsView, which receives a text for refreshing, a list with a
 * row prefab, and two versions of one figure with a text each. The Skip button in the row calls
 * the slot component on that same row, not the view, so each slot handles its own tutorial.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class TutorialCheatsScene() : ToolScene("TutorialCheats", "Tutorials to come")
{
    private const float RowHeight = 110;

    public override bool IsTest => false;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var view = page.ToolScreen.SceneObject.AddComponent<TutorialCheatsView>();
        page.ToolScreen.Closing.Calls(view, static v => v.OnCloseButtonPressed);
        view.m_RefreshingText = page.Text("Refreshing…");
        page.NewLine();
        var list = CheatList.Add(page, "Tutorials", 500, 690, RowHeight, new Vector2(0.5f));
        (view.m_Content, view.m_CheatSlotPrefab) = (list.Content, list.Row.Object);

        var slot = list.Row.Object.AddComponent<TutorialCheatSlotView>();
        // In a row 500 wide, the label spans 10 to 280 and the button 290 to 490, which leaves 10
        // between them and at the edge.
        var (width, middle) = (list.Row.Size.X, list.Row.Size.Y / 2);
        slot.tutorialNameText = list.Row.Label("", TextStyle.Body.Left, new Rect(10, middle - 28, width - 230, 56));
        list.Row.CreamButton("Skip (idle)", new Rect(width - 210, middle - 28, 200, 52))
            .Clicked.Calls(slot, static s => s.OnSkipButtonClicked);

        var stage = page.Place("Otis", 500, 690).With(build.Art("workshop"));
        (view.m_OldMan, view.m_OldManText) = AddOtis("Take your time.", Colour.White);
        (view.m_AngryOldMan, view.m_AngryOldManText) = AddOtis("I was still explaining that!", new Colour(1, 0.45f, 0.4f));

        (Image, Label) AddOtis(string text, Colour colour)
        {
            // Both calls use the same positions, so the two figures and their texts lie on top of
            // each other. The colour tints the picture and not the text.
            var figure = stage.Picture("otis", 250, 260, 2);
            figure.Colour = colour;
            return (figure, stage.Label(text, TextStyle.Body, new Rect(0, 420, 500, 60)));
        }
    }
}
