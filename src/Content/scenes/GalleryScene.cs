/*
 * Builds the scene "Gallery" from a backdrop and a page of 1600 by 1200, on which a sample level
 * window is put together from pictures of the given artwork.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Everything that windows are made of, side by side.</summary>
internal sealed class GalleryScene(BundleDraft bundle, Artwork art)
{
    public void Add()
    {
        var screen = Pane.Screen("Gallery", art, 1600, 1200);
        screen.Fill("backdrop");
        var page = screen.Middle("Page", 1600, 1200);
        AddLevelWindow(page);
        bundle.AddScene("Gallery", screen.Object);
    }

    private static void AddLevelWindow(Pane page)
    {
        var window = page.Part("Window", new Rect(44, 60, 500, 730));
        window.Fill("panel");
        window.Picture("awning-500", 0, 0);
        window.Part("Plate", new Rect(110, -42, 280, 70)).Fill("plate-teal");
        window.Part("Tray", new Rect(30, 166, 440, 118)).Fill("tray");
        // The places 122, 250 and 378 are 128 apart, which balances the row about 250, the middle
        // of a window 500 wide. One star is full, two are empty.
        window.Picture("star-30", 122, 212);
        window.Picture("star-30-empty", 250, 212);
        window.Picture("star-30-empty", 378, 212);
        var button = window.Part("Play", new Rect(110, 616, 280, 84));
        button.Fill("lip-green-28");
        button.Fill("button-green-80");
        window.Picture("dish-soup", 82, 381, 0.64f);
    }
}
