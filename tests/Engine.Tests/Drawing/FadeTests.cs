/*
 * Checks in real pictures that fading applies to a finished whole, so that covered parts do not
 * shine through. Each test builds canvas elements in pixel units, and AssertPicture draws a frame
 * and compares single pixels with colours worked out by hand over black.
 */
namespace Marrowick.Engine.Tests;

public class FadeTests : PictureTest
{
    private static readonly Colour s_Red = Colour.Parse("#FF0000");
    private static readonly Colour s_Blue = Colour.Parse("#0000FF");

    [OffscreenFact]
    public void A_group_fades_as_one_thing()
    {
        var canvas = AddCanvas();
        var group = Add<Image>(canvas, 0, 200);
        group.Colour = s_Red;
        Add<Image>(group, 100, 200).Colour = s_Blue;
        group.SceneObject.AddComponent<CanvasGroup>().Alpha = 0.5f;
        var inner = Add<Image>(group, 150, 200);
        inner.Colour = Colour.White;
        inner.SceneObject.AddComponent<CanvasGroup>().Alpha = 0.5f;
        Add<Image>(Add<ImageMask>(group, 350, 25), 0, 50).Colour = s_Red;
        Add<Image>(canvas, 380, 10).Colour = s_Red;

        // At 125 blue covers red before the group is halved, so no red is left. At 200 half white
        // over blue gives (0.5, 0.5, 1), halved again to #404080. At 325 only white remains, at
        // 0.5 x 0.5. The mask ends at 375.
        AssertPicture(
            "#800000 at 50,150; #000080 at 125,150; #404080 at 200,150; #404040 at 325,150; #800000 at 360,150");
        AssertPicture("#000000 at 377,150; #FF0000 at 385,150");
    }

    [OffscreenFact]
    public void An_outline_fades_with_its_image()
    {
        var image = Add<Image>(AddCanvas(), 100, 200);
        image.Colour = s_Red.WithAlpha(0.5f);
        var outline = image.SceneObject.AddComponent<OutlineEffect>();
        (outline.Colour, outline.Distance) = (s_Blue, new(20, 20));

        AssertPicture("#800000 at 200,150; #000080 at 90,150");
    }

    [OffscreenFact]
    public void Letters_cover_their_outlines_also_when_they_are_faded()
    {
        var text = SceneObject.Create("Text", AddCanvas().SceneObject, new CanvasTransform())
            .AddComponent<OutlinedBox>();
        text.Colour = Colour.White.WithAlpha(0.5f);

        AssertPicture("#800000 at 200,150; #000080 at 170,150; #000000 at 100,150");
    }

    /// <summary>Element drawn like text: the outline first, then the face.</summary>
    private sealed class OutlinedBox : CanvasElement
    {
        protected override void Fill(Shape shape)
        {
            // Blending both rectangles at half strength would give #800040 in the middle; the test
            // expects the face alone, #800000.
            shape.Overlaps = true;
            shape.AddRectangle(new Rect(-40, -40, 80, 80), default, s_Blue);
            shape.AddRectangle(new Rect(-20, -20, 40, 40), default, s_Red);
        }
    }
}
