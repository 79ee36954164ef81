/*
 * Builds a thing from two pictures and a label, and gives it to a DynamicOverlay with an empty
 * image of the same size beside it.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class ShadeSample() : WidgetSample("A thing and its shade")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var thing = card.Part("Thing", new Rect(40, 80, 130, 150));
        thing.Picture("icon-gift", 65, 60, 2);
        thing.Picture("icon-heart", 65, 120, 1.4f);
        // Lies at -30 to -6, above the bounds of the thing, though it is its child.
        thing.Label("No picture", TextStyle.Small.Centred, new Rect(0, -30, 130, 24));
        var image = card.Part("Shade", new Rect(200, 80, 130, 150)).Object.AddComponent<RawImage>();
        image.TakesRays = false;
        var overlay = card.Object.AddComponent<DynamicOverlay>();
        (overlay.objectToOverlay, overlay.DynamicOverlayImage) = (thing.Object, image);
    }
}
