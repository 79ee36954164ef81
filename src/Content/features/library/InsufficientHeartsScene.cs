/*
 * Builds the window as a scene of its own and puts it into the bundle that its path names, with
 * the close button tied to the modal on the scene's root.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window that says how many hearts of a guest are still missing.</summary>
internal sealed class InsufficientHeartsScene(ContentBuild build, Artwork art)
{
    public void Add()
    {
        var path = ScenePaths.kInsufficientHeartsModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<InsufficientHeartsModal>();
        screen.Dim(0.55f);
        var panel = screen.Middle("Panel", 520, 400);
        panel.Fill("panel");
        Pane.Localize(panel.Title("", Tone.Coral, 400), "InsufficientHearts:Title");
        panel.With(art).Picture("heart-large", 260, 142, 2);
        // Title and message get their words from keys, but this label has none: the modal holds it
        // for the number.
        modal.quantityText = panel.Label("12", TextStyle.TitleOn(Tone.Coral, 64), new Rect(200, 100, 120, 76));
        Pane.Localize(panel.Label("", TextStyle.Body, new Rect(50, 232, 420, 130)), "InsufficientHearts:Message");
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButton);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }
}
