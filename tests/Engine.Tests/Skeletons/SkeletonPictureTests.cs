/*
 * Draws skeleton figures and compares single pixels with expected colours. The constructor makes
 * an atlas of three plain colours, Figure builds a body with an arm from it, and Show puts such a
 * figure into the scene. The expected points follow from the geometry: a unit is 100 pixels wide,
 * the figure's origin lies at x = 200, and each sprite is one unit wide and starts at its bone.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class SkeletonPictureTests : PictureTest
{
    private readonly SpriteAtlas m_Atlas;

    public SkeletonPictureTests()
    {
        string[] colours = ["#FF0000", "#0000FF", "#00FF00"];
        var texture = Texture(
            6, 1, [.. colours.SelectMany(colour => Enumerable.Repeat<PackedColour>(Colour.Parse(colour), 2))]);
        // Each colour has two pixels and the sprite covers the middle of them, from 0.5 to 1.5 for
        // red, so smoothing between pixels can't mix in a neighbour's colour.
        m_Atlas = new SpriteAtlas(new[] { "red", "blue", "green" }.Select((name, place) =>
            new Sprite(texture, new Rect(place * 2 + 0.5f, 0, 1, 1), Vector2.Zero, pixelsPerUnit: 1) { Name = name }));
    }

    [OffscreenFact]
    public void A_figure_is_drawn_with_its_bones_order_skin_and_mirrored_and_fades_as_one()
    {
        var figure = Show(Figure());
        AssertPicture("#FF0000 at 210,210; #0000FF at 270,170; #000000 at 150,170");

        // The arm's bone lies at x = 250. Turned by 90 degrees, its square covers 150 to 250
        // instead of 250 to 350, which leaves 320 black. The body is now drawn last and hides the
        // arm at 230.
        figure.State!.SetAnimation(0, "Turn", loop: false);
        AssertPicture("#FF0000 at 230,200; #0000FF at 170,200; #000000 at 320,170");

        figure.State.ClearTracks();
        figure.Skeleton!.Skin = figure.Data!.FindSkin("summer");
        figure.Transform.LocalScale = new Vector3(-1, 1, 0);
        figure.Colour = Colour.White.WithAlpha(0.5f);
        // Without tracks the arm is back in its first pose and order. Mirrored, the body covers
        // 100 to 200 and the arm 50 to 150. At 130 both overlap, yet the green has no red in it,
        // because the figure fades as a whole and not slot by slot.
        AssertPicture("#800000 at 190,210; #008000 at 130,170; #000000 at 250,170");
    }

    [OffscreenFact]
    public void A_slot_can_add_its_light_to_what_lies_behind()
    {
        Show(new SkeletonDraft().Bone("body", "")
            .Slot("body", "body", m_Atlas.Find("red")).Slot("glow", "body", m_Atlas.Find("green"), BlendMode.Add)
            .Finish());
        // Red and green lie on the same square, and only their sum gives yellow.
        AssertPicture("#FFFF00 at 210,170");
    }

    [OffscreenFact]
    public void A_canvas_shows_it_too()
    {
        var graphic = Add<Image>(AddCanvas(), 100, 0).SceneObject.AddComponent<SkeletonGraphic>();
        graphic.Data = Figure();
        AssertPicture("#FF0000 at 110,60; #0000FF at 170,20; #000000 at 90,20");
    }

    [OffscreenFact]
    public void One_figure_can_exchange_the_materials_that_all_share()
    {
        var data = Figure();
        var (figure, other) = (Show(data), Show(data));
        other.Transform.Position = new Vector3(-2, 0, 0);
        var authored = data.Materials.Single();
        // The copy is stored and then tinted through the same reference. Tinting the authored
        // material itself would also change the other figure, which shares it and stands 200
        // pixels further left.
        var tinted = figure.MaterialOverrides[authored] = authored.Copy();
        tinted.Colour = new Colour(0.5f, 0.5f, 0.5f);
        AssertPicture("#800000 at 210,210; #000080 at 270,170; #FF0000 at 10,210; #0000FF at 70,170");

        figure.MaterialOverrides.Remove(authored);
        AssertPicture("#FF0000 at 210,210");
    }

    [OffscreenFact]
    public void A_figure_in_two_parts_has_others_between_them()
    {
        var figure = Show(Figure());
        var separator = figure.SceneObject.AddComponent<SkeletonSeparator>();
        // The figure keeps the slots before "arm", and the front renderer on its child object
        // draws the rest. Sorting orders 1 and 2 put the green sprite between the two parts.
        separator.Slot = "arm";
        var front = SceneObject.Create("FrontParts1Renderer", figure.SceneObject).AddComponent<SkeletonFrontRenderer>();
        front.SortingOrder = 2;
        var between = PictureTest.Show(m_Atlas.Find("green")!);
        between.SortingOrder = 1;
        AssertPicture("#00FF00 at 210,210; #0000FF at 270,170");

        front.IsEnabled = false;
        AssertPicture("#00FF00 at 270,170");
        between.IsEnabled = false;
        AssertPicture("#FF0000 at 270,170");
        // The front renderer is still off here. Blue comes back because without a separator the
        // figure draws all its slots itself.
        separator.IsEnabled = false;
        AssertPicture("#0000FF at 270,170");
    }

    [OffscreenFact]
    public void Figures_at_work_allocate_nothing_and_one_atlas_is_one_draw_call()
    {
        for (var i = 0; i < 3; i++)
            Show(Figure()).State!.SetAnimation(0, "Sway", loop: true);
        AssertQuietFrames();
    }

    /// <summary>Red square with a blue one in its centre.</summary>
    private SkeletonData Figure()
    {
        var draft = new SkeletonDraft()
            .Bone("body", "").Bone("arm", "body", new Vector2(0.5f, 0))
            .Slot("body", "body", m_Atlas.Find("red")).Slot("arm", "arm", m_Atlas.Find("blue"))
            .Picture("arm", "arm", m_Atlas.Find("green")!, "summer");
        draft.Clip("Turn").Turn("arm", (0, 90)).Order(0, "arm", "body");
        draft.Loop("Sway", 500).Turn("arm", (0, 5), (250, -5)).Call(100, "creak");
        return draft.Finish();
    }

    private static SkeletonRenderer Show(SkeletonData data)
    {
        var figure = SceneObject.Create("Figure").AddComponent<SkeletonRenderer>();
        figure.Data = data;
        // Callers use State and Skeleton right after this, before a frame has run.
        figure.Initialise(overwrite: true);
        return figure;
    }
}
