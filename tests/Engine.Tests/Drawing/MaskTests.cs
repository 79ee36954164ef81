/*
 * Checks how masks combine, in the world and on a canvas, and where a masked element takes
 * fingers. The picture tests place masks by pixels and compare the drawn colours. The finger test
 * instead sends pointer events through TakesFinger and asks the host whether the canvas was hit.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class MaskTests : PictureTest
{
    [OffscreenTheory]
    [InlineData(Masking.None, "#0000FF at 50,200; #0000FF at 125,200; #0000FF at 175,200; #0000FF at 250,200")]
    [InlineData(Masking.Inside, "#000000 at 50,200; #0000FF at 125,200; #0000FF at 175,200; #000080 at 250,200")]
    [InlineData(Masking.Outside, "#0000FF at 50,200; #000000 at 125,200; #000000 at 175,200; #000080 at 250,200")]
    public void Masks_of_the_world_show_and_hide_together_what_takes_part(Masking masking, string expected)
    {
        // One mask is behind the sheet, one in front of it.
        AddMask(100, Colour.White);
        // The sheet fills the picture. The masks cover 100 to 200 and 150 to 350, and at 175 the
        // full one decides: the half one neither weakens it inside nor lets anything through
        // outside.
        var sheet = Show(Plain(Colour.Parse("#0000FF")));
        sheet.Transform.LocalPosition = new Vector3(-2, -1.5f, 0);
        (sheet.Size, sheet.Masking) = (new Vector2(4, 3), masking);
        AddMask(150, Colour.White.WithAlpha(0.5f)).Size = new Vector2(2, 1);

        AssertPicture(expected);
    }

    [OffscreenFact]
    public void Masks_on_a_canvas_work_together_with_those_around_them()
    {
        var canvas = AddCanvas();
        var outer = AddMask(canvas, 0, 200);
        outer.Colour = Colour.White.WithAlpha(0.5f);
        var inner = AddMask(outer, 100, 200);
        inner.Colour = Colour.White.WithAlpha(0.5f);
        Add<Image>(inner, -100, 400).Colour = Colour.Parse("#FF0000");
        Add<Image>(AddMask(canvas, 150, 200), -150, 400).Colour = Colour.Parse("#0000FF80");

        // Nested masks multiply: red at 125 is 0.5 x 0.5, and at 250 it is gone because outer ends
        // at 200. The third mask is separate, so at 175 its half blue lies over that quarter red:
        // #200080.
        AssertPicture(
            "#000000 at 50,150; #400000 at 125,150; #200080 at 175,150; #000080 at 250,150; #000000 at 375,150");
    }

    [OffscreenFact]
    public void Fingers_go_by_the_picture_of_a_mask()
    {
        // The centre of the right half is transparent.
        var clear = (PackedColour)Colour.Clear;
        var texture = Texture(6, 1, Colour.White, Colour.White, Colour.White, Colour.White, clear, Colour.White);
        var mask = AddMask(AddCanvas(), 100, 300);
        mask.Sprite = new Sprite(texture, new Rect(3, 0, 3, 1), default);
        Add<Image>(mask, 0, 300);
        Step();

        // Each of the sprite's three pixels is 100 wide, from 100 on, so 250 hits the clear one.
        // Stretching the whole texture instead would put a white pixel there.
        Assert.Equal([150, 350], new[] { 50, 150, 250, 350 }.Where(TakesFinger));
    }

    private bool TakesFinger(int x)
    {
        Host.Send(new PlatformEvent(PlatformEventKind.PointerDown, 0, new Vector2(x, 150)));
        Step();
        var isTaken = Host.Pointers.IsOverCanvas(0);
        // Lifts the finger again, so that the next point starts with a new press.
        Host.Send(new PlatformEvent(PlatformEventKind.PointerUp, 0, new Vector2(x, 150)));
        Step();
        return isTaken;
    }

    private static Sprite Plain(Colour colour) =>
        new(Texture(1, 1, colour), new Rect(0, 0, 1, 1), default, pixelsPerUnit: 1);

    /// <param name="left">Pixels of the picture.</param>
    private static SpriteMask AddMask(float left, Colour colour)
    {
        var mask = SceneObject.Create("Mask").AddComponent<SpriteMask>();
        (mask.Sprite, mask.Colour) = (Plain(Colour.White), colour);
        // The picture is 4 units wide with x = 0 in its middle: 150 pixels become -0.5.
        mask.Transform.LocalPosition = new Vector3(left / 100 - 2, 0, 0);
        return mask;
    }

    private static ImageMask AddMask(Component parent, float left, float width) => Add<ImageMask>(parent, left, width);
}
