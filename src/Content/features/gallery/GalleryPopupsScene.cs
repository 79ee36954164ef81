/*
 * Builds the scene "GalleryPopups", whose buttons each call one method of a single GalleryPopups
 * component, where the messages themselves are made.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Opens the message boxes that any scene can show.</summary>
internal sealed class GalleryPopupsScene(BundleDraft bundle, Artwork art)
{
    public void Add()
    {
        var screen = Pane.Screen("Gallery", art);
        screen.Fill("backdrop");
        var rules = screen.Object.AddComponent<GalleryPopups>();
        // Exactly as wide as its five buttons: 5 x 284 plus four gaps of 20 is 1500. A sixth needs
        // a wider row.
        var row = screen.Middle("Row", 1500, 62);
        row.TealButton("Three messages", new Rect(0, 0, 284, 62)).Clicked.Calls(rules, r => r.ShowMessages);
        row.TealButton("A question", new Rect(304, 0, 284, 62)).Clicked.Calls(rules, r => r.Ask);
        row.TealButton("Connection lost", new Rect(608, 0, 284, 62)).Clicked.Calls(rules, r => r.LoseConnection);
        row.TealButton("A slow call", new Rect(912, 0, 284, 62)).Clicked.Calls(rules, r => r.Wait);
        row.TealButton("A lost file", new Rect(1216, 0, 284, 62)).Clicked.Calls(rules, r => r.LoseFile);
        // Taller than its button, which sits at the foot and so ends up beneath the row.
        screen.Middle("Below", 284, 262).TealButton("Totems", new Rect(0, 200, 284, 62))
            .Clicked.Calls(rules, r => r.ShowTotems);
        bundle.AddScene("GalleryPopups", screen.Object);
    }
}
