/*
 * Rebuilds the parts of an opening splash on a card: a progress bar, a play button and a text with
 * three tips. The OpeningSplash component gets them all.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class StartSample() : WidgetSample("Bar with tips")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var splash = card.Object.AddComponent<OpeningSplash>();
        var trough = card.Part("Progress", new Rect(24, 70, 324, 30));
        trough.Fill("trough");
        splash.progressContainer = trough.Object;
        // Leaves a rim of 3 around the filling: 324 by 30 becomes 318 by 24.
        var room = trough.Part("Room", new Rect(3, 3, 318, 24));
        // The filling is a plain coloured image, so its shape comes from this mask.
        var mask = room.Object.AddComponent<ImageMask>();
        (mask.Sprite, mask.Mode) = (build.Kit.SpriteOf("filling-green"), ImageMode.Sliced);
        splash.progressBar = room.Part("Filling", new Rect(0, 0, 318, 24)).Object.AddComponent<Image>();
        (splash.progressBar.Colour, splash.progressBar.Mode) = (Palette.Leaf, ImageMode.Filled);
        // Covers the height of the trough, 54 to 116 against 70 to 100.
        splash.playButton = card.GreenButton("Play", new Rect(96, 54, 180, 62));
        splash.tipText = card.Label("…", TextStyle.Body, new Rect(24, 140, 324, 120));
        splash.tipStrings = ["Quick coffee, happy guests.", "The gull steals buns.", "Ring the bell twice."];
    }
}
