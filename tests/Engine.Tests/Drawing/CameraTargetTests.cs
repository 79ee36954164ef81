/*
 * Checks cameras that draw on textures, and materials that change a picture on its way to the
 * screen. AddCamera sets up a second camera which sees layer 9 alone, while the scene's first
 * camera sees the other layers, so what is drawn on a texture does not appear on the screen
 * directly. The tests then compare pixels, either of the screen with AssertPicture or of a texture
 * with Read. Rows count from the bottom.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class CameraTargetTests : PictureTest
{
    private static readonly PackedColour s_Red = Colour.Parse("#FF0000");
    private static readonly PackedColour s_Blue = Colour.Parse("#0000FF");

    [OffscreenFact]
    public void A_camera_draws_on_a_texture_that_others_show()
    {
        var target = new Texture(40, 20);
        var camera = AddCamera(target);
        ShowSquare(s_Red, layer: 9);
        // 40 by 20 pixels at 20 per unit make a sprite of 2 by 1 units. It lies on the default
        // layer, so the first camera shows it.
        Show(new Sprite(target, new Rect(0, 0, 40, 20), default, pixelsPerUnit: 20));
        // The aspect follows the target, 40 / 20, and not the screen. With a half height of 1 the
        // camera sees 4 by 2 units.
        Assert.Equal(2, camera.Aspect);

        // The red square extends from the centre of the target half way to the right and up to the edge.
        AssertPicture("#FF0000 at 325,230; #000000 at 375,230; #000000 at 325,170");

        camera.IsEnabled = false;
        Host.Scenes.FindObject("Square")!.IsActive = false;
        // Nothing draws on the target any more, but it keeps its last picture.
        AssertPicture("#FF0000 at 325,230");

        target.Destroy();
        // Enabling the camera again must not revive the destroyed texture or fail on it.
        camera.IsEnabled = true;
        AssertPicture("#000000 at 325,230");
    }

    [OffscreenFact]
    public void A_picture_can_be_taken_at_once_and_kept()
    {
        var (first, second) = (new Texture(8, 4), new Texture(8, 4));
        var camera = AddCamera(first);
        // A disabled camera does not draw in the frame, but DrawNow still works.
        camera.IsEnabled = false;
        ShowSquare(s_Red, layer: 9);

        camera.DrawNow(second);
        // The copy has to be independent: the later drawing on the second texture must not show in
        // it.
        var kept = second.Copy();
        camera.Background = null;
        // Moved one unit to the left, the blue square ends where the red one begins, at the
        // centre.
        ShowSquare(s_Blue, layer: 9).Transform.Position = new Vector3(-1, 0, 0);
        camera.DrawNow(second);

        Assert.Same(first, camera.Target);
        Assert.Equal([default, s_Red], Pixels(kept));
        Assert.Equal([s_Blue, s_Red], Pixels(second));
        // Drawing on another texture for once leaves the camera's own target untouched.
        Assert.Equal([default, default], Pixels(first));

        static PackedColour[] Pixels(Texture texture)
        {
            var picture = texture.Read(0, 0, 8, 4);
            // The texture shows 4 by 2 units at 2 pixels each, with the centre at pixel 4. Column
            // 3 is thus left of it, under the blue square, and column 5 right of it, under the red
            // one.
            return [picture[3, 3], picture[5, 3]];
        }
    }

    [OffscreenFact]
    public void A_canvas_is_as_large_as_the_texture_that_shows_it()
    {
        var target = new Texture(8, 4);
        var canvas = AddCanvas();
        (canvas.Mode, canvas.Camera, canvas.SceneObject.Layer) = (CanvasMode.Camera, AddCamera(target), 9);
        // Equal to the texture's size, so one canvas unit is one pixel: the image covers columns 6
        // and 7, and 5 stays clear.
        canvas.ReferenceSize = new Vector2(8, 4);
        Add<Image>(canvas, left: 6, width: 2).Colour = s_Red;
        canvas.Camera.DrawNow();

        var picture = target.Read(0, 0, 8, 4);
        Assert.Equal([default, s_Red, s_Red], [picture[5, 0], picture[6, 0], picture[7, 3]]);
    }

    [OffscreenFact]
    public void What_a_camera_sees_can_be_drawn_through_a_material()
    {
        var camera = Host.Scenes.Find<Camera>()!;
        // Nine units reach from the centre past the upper right corner, so both points of the next
        // check lie on red and any difference is the effect's.
        ShowSquare(s_Red, layer: 0).Transform.LocalScale = new Vector3(9, 9, 1);
        var effect = camera.Effect = new Material("", Shader.Parse("Vignette"));
        effect.Set("_OuterColor", Colour.Parse("#0000FF"));
        AssertPicture("#FF0000 at 205,155; #0202FD at 399,299");

        effect.Shader = Shader.Parse("Screen Split");
        // Without its texture the new shader leaves the picture as it was.
        AssertPicture("#FF0000 at 205,155");
        // The blue pixel covers the left half. The right one is transparent and lets the camera's
        // picture through.
        effect.SetTexture("_SplatScreenTex", Texture(2, 1, s_Blue, default));
        // A name the shader does not know, with no texture, is passed over.
        effect.SetTexture("_Unknown", null);
        AssertPicture("#0000FF at 50,200; #0000FF at 50,100; #FF0000 at 350,200");
        effect.Set("_HeightY", 0.5f);
        // At a height of 0.5 the upper left loses its blue and shows the black background, while
        // the lower left keeps it.
        AssertPicture("#000000 at 50,200; #0000FF at 50,100");

        camera.Effect = null;
        AssertPicture("#FF0000 at 205,155; #000000 at 50,100");
    }

    [OffscreenFact]
    public void A_strip_runs_by_and_blurs()
    {
        var strip = new Texture(1, 2, [s_Red, s_Blue]) { IsRepeating = true };
        var blur = new Material("", Shader.Parse("Vertical Blur"));
        Show(new Sprite(strip, new Rect(0, 0, 1, 2), default, pixelsPerUnit: 2)).Material = blur;
        AssertPicture("#FF0000 at 210,175; #0000FF at 210,225");

        // Half the height moves each colour by one row. The upper row then reads at 0.75 + 0.5 =
        // 1.25, which IsRepeating wraps round to 0.25, the red.
        blur.Set("_UVAndBlurOffset", new Vector4(0, 0.5f, 0, 0));
        AssertPicture("#0000FF at 210,175; #FF0000 at 210,225");

        blur.Set("_UVAndBlurOffset", new Vector4(0, 0, 0, 0.5f));
        blur.Set("_BlurStrength", 1);
        // 8E and 71 are 142 and 113, which add up to 255: each row keeps about 56 percent of its
        // own colour and takes the rest from the other.
        AssertPicture("#8E0071 at 210,175; #71008E at 210,225");
    }

    private static Camera AddCamera(Texture target)
    {
        var camera = SceneObject.Create("Eye").AddComponent<Camera>();
        (camera.HalfHeight, camera.Target, camera.Background) = (1, target, Colour.Clear);
        // A mask has one bit per layer. The first camera gets the inverse, so no layer is drawn by
        // both; Find has to return that camera and not the new one.
        camera.Layers = new LayerMask(1u << 9);
        Runtime.Scenes.Find<Camera>()!.Layers = new LayerMask(~(1u << 9));
        return camera;
    }

    /// <summary>Shows a square of one unit, to the upper right of the centre.</summary>
    private static SpriteRenderer ShowSquare(PackedColour colour, int layer)
    {
        // The default pivot is the lower left corner, which places that corner at the centre of
        // the view.
        var square = Show(new Sprite(Texture(1, 1, colour), new Rect(0, 0, 1, 1), default, pixelsPerUnit: 1));
        (square.SceneObject.Name, square.SceneObject.Layer) = ("Square", layer);
        return square;
    }
}
