/*
 * Checks sprites, meshes and shaders by drawing them for real and comparing pixels. Show puts a
 * sprite at the origin, which is pixel 200,150, with 100 pixels to a unit and y going up. Each
 * test then changes the sprite, its texture or its material between calls of AssertPicture, which
 * draws a new frame each time. The shader test takes its cases from Shaders.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class SpriteTests : PictureTest
{
    private static readonly PackedColour s_Red = Colour.Parse("#FF0000");
    private static readonly PackedColour s_Green = Colour.Parse("#00FF00");
    private static readonly PackedColour s_Blue = Colour.Parse("#0000FF");

    [OffscreenFact]
    public void A_sprite_stands_on_its_pivot_the_right_way_up()
    {
        // Rows go from bottom to top, so green is the lower left pixel of the right half that the
        // sprite cuts out. A red pixel at 195 would mean that the cut is wrong.
        var texture = Texture(4, 2, s_Red, s_Red, s_Green, s_Blue, s_Red, s_Red, s_Blue, s_Blue);
        var shown = Show(new Sprite(texture, new Rect(2, 0, 2, 2), new Vector2(0, 1), pixelsPerUnit: 2));

        AssertPicture("#00FF00 at 225,125; #0000FF at 275,125; #0000FF at 225,175; #000000 at 195,150");

        shown.Transform.LocalScale = new Vector3(-1, 1, 1);
        shown.Colour = Colour.Parse("#FFFF0080");
        // Mirrored around its pivot, the sprite now covers 100 to 200. Colours multiply: yellow
        // keeps green, at half strength, and turns blue into black.
        AssertPicture("#008000 at 175,125; #000000 at 125,125; #000000 at 205,150");
    }

    [OffscreenFact]
    public void A_stretched_sprite_keeps_its_borders_and_its_pivot()
    {
        // Red frame of one pixel around a blue one; 50 pixels of the picture are one of the texture.
        var texture = Texture(3, 3, s_Red, s_Red, s_Red, s_Red, s_Blue, s_Red, s_Red, s_Red, s_Red);
        var sprite = new Sprite(texture, new Rect(0, 0, 3, 3), new Vector2(3, 0), 2, new Edges(1, 1, 1, 1));
        var shown = Show(sprite);
        shown.Size = new Vector2(2, 1.4f);

        // The sprite covers 0 to 200 by 150 to 290. Borders stay 50 wide, which leaves blue from
        // 50 to 150 and from 200 to 240.
        AssertPicture(
            "#FF0000 at 20,220; #0000FF at 100,220; #FF0000 at 180,220; #FF0000 at 100,270; #000000 at 100,295");
        // The pivot on the right edge moves with the new width of 2, not the 1.5 of the texture.
        Assert.Equal(new Vector3(-2, 0, 0), shown.Bounds.Min);
    }

    [OffscreenFact]
    public void Borders_without_room_shrink_evenly()
    {
        var texture = Texture(3, 3, s_Red, s_Blue, s_Red, s_Red, s_Blue, s_Red, s_Red, s_Blue, s_Red);
        Show(new Sprite(texture, new Rect(0, 0, 3, 3), default, 2, new Edges(1, 1, 1, 1))).Size = new Vector2(2, 0.4f);

        // Borders of 0.5 + 0.5 units do not fit into a height of 0.4, so all shrink to 0.2, also
        // across. The middle then runs from 220 to 380, and 260 is a quarter into it: smoothing
        // mixes 75% blue with 25% red. Borders left at 50 pixels would give #660099.
        AssertPicture("#FF0000 at 205,170; #4000BF at 260,170; #0000FF at 300,170; #FF0000 at 395,170");
    }

    [OffscreenFact]
    public void A_sprite_shown_small_is_smooth()
    {
        var stripes = Enumerable.Range(0, 200 * 200).Select(i => i % 4 < 2 ? s_Red : s_Blue);
        // 200 texture pixels fall on 50 of the picture. Each of those spans one red and one blue
        // pair, so taking a single texture pixel would show pure red or blue.
        Show(new Sprite(Texture(200, 200, [.. stripes]), new Rect(0, 0, 200, 200), default, pixelsPerUnit: 400));

        AssertPicture("#800080 at 210,160; #800080 at 211,160; #800080 at 212,160; #800080 at 213,160");
    }

    [OffscreenFact]
    public void A_texture_can_be_changed_and_ended_while_it_is_shown()
    {
        var texture = Texture(1, 1, s_Red);
        Show(new Sprite(texture, new Rect(0, 0, 1, 1), default, pixelsPerUnit: 1));
        AssertPicture("#FF0000 at 250,200");

        texture.Write(0, 0, 1, 1, [s_Blue]);
        AssertPicture("#0000FF at 250,200");

        texture.Destroy();
        AssertPicture("#000000 at 250,200");
    }

    [OffscreenFact]
    public void Shapes_without_a_texture_have_smooth_edges_before_and_after_others()
    {
        var sheet = Show(new Sprite(Texture(1, 1, s_Red), new Rect(0, 0, 1, 1), default, pixelsPerUnit: 1));
        // Without a background the overlay keeps what the first camera drew, so the sheet stays
        // visible around the shape.
        var overlay = SceneObject.Create("Camera").AddComponent<Camera>();
        (overlay.HalfHeight, overlay.Background, overlay.Layers) = (1.5f, null, LayerMask.Of("UI"));
        var shape = SceneObject.Create("Shape").AddComponent<MeshRenderer>();
        shape.Mesh = new Mesh(
            [
                new Vertex(default, default, s_Blue),
                new Vertex(new(0, 1, 0), default, s_Blue),
                new Vertex(new(1, 1, 0), default, s_Blue),
            ],
            [0, 1, 2]);

        shape.SceneObject.Layer = ObjectLayers.Named("UI");
        // The slanted edge runs from 200,150 to 300,250. At 250,200 it covers half a pixel, so
        // blue and red mix evenly.
        AssertPicture("#FF0000 at 270,160; #800080 at 250,200; #0000FF at 230,240");

        (shape.SceneObject.Layer, sheet.SceneObject.Layer) = (0, ObjectLayers.Named("UI"));
        sheet.Transform.Position = new Vector3(0.25f, 0, 0);
        AssertPicture("#000080 at 210,160; #FF0000 at 250,200");
    }

    [OffscreenFact]
    public void A_quiet_picture_allocates_nothing()
    {
        foreach (var colour in new[] { s_Red, s_Blue })
            Show(new Sprite(Texture(1, 1, colour), new Rect(0, 0, 1, 1), default));
        // Two textures, a mask and a faded group bring different kinds of drawing into the frames
        // that are checked.
        var shown = Add<Image>(Add<ImageMask>(AddCanvas(), 0, 100), 0, 100);
        shown.SceneObject.AddComponent<CanvasGroup>().Alpha = 0.5f;
        AssertQuietFrames();
    }

    /// <summary>
    /// Each row holds a shader, what to set on its material and the expected pixels of a red sprite
    /// covering 200 to 300 by 150 to 250. A horizontal fill of 0.5 therefore ends at 250. Recolour
    /// and Text replace the red, as multiplying by blue or green would give black, while
    /// Skeleton/Tint multiplies.
    /// </summary>
    public static TheoryData<string, Action<Material>, string> Shaders => new()
    {
        { "Plain", m => m.Colour = new Colour(1, 1, 1, 0.5f), "#800000 at 210,200; #800000 at 290,200" },
        { "Greyscale", _ => { }, "#4C4C4C at 210,200" },
        { "Recolour", m => m.Colour = new Colour(0, 0, 1, 0.5f), "#000080 at 210,200" },
        { "Sprites/Fill", m => m.Set("_HorizontalFillPercent", 0.5f), "#FF0000 at 240,200; #000000 at 260,200" },
        { "Sprites/Fill", m => m.Set("_VerticalFillPercent", 0.5f), "#FF0000 at 250,190; #000000 at 250,210" },
        {
            "Sprites/Fill", m =>
            {
                // The fill is measured inside this rectangle, the right half: it ends at 0.5 + 0.5
                // x 0.5 = 0.75 of the sprite, which is pixel 275.
                m.Set("_RectInAtlas", new Vector4(0.5f, 0, 0.5f, 1));
                m.Set("_HorizontalFillPercent", 0.5f);
                m.Set("_TintColor", new Colour(0, 0, 1));
                m.Set("_TintAmount", 0.5f);
            },
            "#800080 at 270,200; #000000 at 280,200"
        },
        { "Text", m => m.Colour = new Colour(0, 1, 0), "#00FF00 at 250,200" },
        { "Skeleton/Tint", m => m.Colour = new Colour(0.5f, 1, 1), "#800000 at 250,200" },
        { "Greyscale Range", _ => { }, "#6B6B6B at 250,200" },
        { "Duotone", m => m.Set("_DarkColor", s_Blue), "#2626FF at 250,200" },
        { "Vertical Scroll Mask", m => m.Set("_MaskBands", 1), "#800000 at 250,225; #000000 at 250,298" },
        { "Vertical Scroll Mask", m => m.Set("_GlobalMaskVerticalOffset", 0.5f), "#FF0000 at 250,200" },
    };

    [OffscreenTheory]
    [MemberData(nameof(Shaders))]
    public void A_shader_draws_by_what_its_material_says(string shader, Action<Material> tell, string expected)
    {
        // A new material for each case keeps settings from reaching the next one.
        var material = new Material("", Shader.Parse(shader));
        tell(material);
        Show(new Sprite(Texture(1, 1, s_Red), new Rect(0, 0, 1, 1), default, pixelsPerUnit: 1)).Material = material;

        AssertPicture(expected);
    }
}
