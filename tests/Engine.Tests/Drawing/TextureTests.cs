/*
 * Checks when textures are on the graphics card, which OnCard tells by being null or not, and that
 * drawing brings them back when needed. The helpers Show and MakeTexture make large textures of
 * one colour, and LeavePlace ends a place after drawing a frame of it. Shown objects stay in the
 * scene after LeavePlace, so the next Step draws them again. Checks for null must therefore come
 * before the next frame.
 */
namespace Marrowick.Engine.Tests;

public class TextureTests : PictureTest
{
    private const int Side = 1700;

    [OffscreenFact]
    public void A_large_texture_leaves_the_card_with_the_only_place_that_shows_it()
    {
        var common = Show("#FF0000");
        LeavePlace();
        var single = Show("#0000FF");
        LeavePlace();

        // The red texture was drawn in both places, the blue one only in the second.
        Assert.NotNull(common.OnCard);
        Assert.Null(single.OnCard);
        // The blue object is still there and covers the red one, so its texture has to return to
        // the card for this frame.
        AssertPicture("#0000FF at 200,150");
    }

    [OffscreenFact]
    public void What_is_loaded_ahead_does_not_hold_up_the_next_pictures_and_is_on_the_card_soon()
    {
        var (shown, hidden) = (new Texture(1, 1), new Texture(1, 1));
        Host.Drawing.LoadAhead(shown);
        Host.Drawing.LoadAhead(hidden);
        Show(new Sprite(shown, new Rect(0, 0, 1, 1), default));

        Step();
        // A texture that is drawn cannot wait, while the hidden one is left for later frames.
        Assert.NotNull(shown.OnCard);
        Assert.Null(hidden.OnCard);

        Step(30);
        Assert.NotNull(hidden.OnCard);
    }

    [OffscreenFact]
    public void What_is_loaded_for_the_next_place_is_there_on_arrival_and_leaves_with_it()
    {
        var texture = MakeTexture("#00FF00");
        Host.Drawing.LoadForNextPlace(texture);
        Step(30);
        Assert.NotNull(texture.OnCard);

        LeavePlace();
        // The first departure is the arrival at the place it was loaded for, so it must survive
        // this one.
        Assert.NotNull(texture.OnCard);
        Show(texture);
        AssertPicture("#00FF00 at 200,150");

        LeavePlace();
        Assert.Null(texture.OnCard);
    }

    [OffscreenFact]
    public void A_small_texture_leaves_the_card_when_several_places_have_not_shown_it()
    {
        var texture = new Texture(1, 1, Engine.Texture.Pack([Colour.White]));
        Host.Drawing.Load(texture);

        // Nothing shows the texture. It stays through four departures and goes with the fifth.
        for (var i = 0; i < 4; i++)
        {
            LeavePlace();
            Assert.NotNull(texture.OnCard);
        }

        LeavePlace();
        Assert.Null(texture.OnCard);
    }

    [OffscreenFact]
    public void A_texture_keeps_its_full_size_on_the_card_only_while_something_shows_it()
    {
        LeavePlace();
        var texture = MakeTexture("#0000FF");
        var sprite = Show(new Sprite(texture, new Rect(0, 0, Side, Side), new(Side / 2, Side / 2)));
        sprite.Transform.LocalScale = new(0.1f);
        Step(700);
        // Shown at a tenth of its size for long enough, the texture is kept smaller on the card,
        // with the same picture.
        Assert.True(texture.OnCard!.IsReduced);
        AssertPicture("#0000FF at 200,150");

        sprite.Transform.LocalScale = new(1);
        // The first frame at full scale must already be right, before the full size is back.
        AssertPicture("#0000FF at 200,150");
        Step(200);
        Assert.False(texture.OnCard!.IsReduced);
        AssertPicture("#0000FF at 200,150");
        Assert.Equal((PackedColour)Colour.Parse("#0000FF"), texture.Read(0, 0, 1, 1).Pixels[0]);
    }

    [OffscreenTheory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_texture_is_read_from_its_bundle_again_or_kept_when_that_closes(bool isClosed)
    {
        var content = new ContentWriter();
        content.Bundle("bundle_colours").Add("colours", new SpriteAtlas([Cut("#FF0000"), Cut("#0000FF")]));
        content.Save(Host.Folders.Cache);
        var bundle = Host.Bundles.OpenNow(Path.Combine(Host.Folders.Cache, "bundle_colours"))!;
        var atlas = bundle.Load<SpriteAtlas>("colours")!;
        foreach (var texture in atlas.Textures)
        {
            Host.Drawing.Load(texture);
            // Taken off the card, the textures must get their pixels from elsewhere when they are
            // drawn below.
            texture.TakeOffCard();
            Assert.Null(texture.OnCard);
        }

        if (isClosed)
            Host.Bundles.Close(bundle, withObjects: false);

        Show(atlas.Find("#FF0000")!).Transform.Position = new(-1, 0, 0);
        Show(atlas.Find("#0000FF")!);
        AssertPicture("#FF0000 at 100,150; #0000FF at 200,150");

        static Sprite Cut(string colour)
        {
            var pixels = new PackedColour[40 * 40];
            pixels.AsSpan().Fill(Colour.Parse(colour));
            // The name is what atlas.Find looks for.
            return new Sprite(new Texture(40, 40, pixels), new Rect(0, 0, 40, 40), new(20, 20)) { Name = colour };
        }
    }

    [OffscreenFact]
    public void A_texture_that_cannot_be_read_again_is_reported_once_and_transparent()
    {
        Show("#00FF00");
        var lost = MakeTexture("#FF0000");
        lost.ReadFrom(static () => throw new InvalidDataException("Its bytes are damaged."));
        Host.Drawing.Load(lost);
        lost.TakeOffCard();
        // Stands before the frame that causes the error. The later drawing has no such line, as
        // the error is reported once.
        ExpectError("cannot be read again: Its bytes are damaged.");

        Show(lost);

        // The lost texture lies over the green one, so green in the middle proves that it is
        // transparent.
        AssertPicture("#00FF00 at 200,150");
        lost.TakeOffCard();
        AssertPicture("#00FF00 at 200,150");
    }

    [OffscreenFact]
    public void The_drawings_of_a_figure_are_on_the_card_before_it_is_shown()
    {
        var drawing = new Texture(1, 1);
        var skin = new SkeletonSkin();
        skin.Set(new SkeletonPicture { Sprite = new Sprite(drawing, new Rect(0, 0, 1, 1), default) });
        var guest = SceneObject.Draft("Guest");
        guest.AddComponent<SkeletonRenderer>().Data = new SkeletonData { Skins = [skin] };

        guest.Enter();

        Host.Drawing.PrepareFigures(guest);
        // Switched off before the first frame, the figure is never drawn, so only PrepareFigures
        // can have brought its texture to the card.
        guest.IsActive = false;
        Step(30);

        Assert.NotNull(drawing.OnCard);
    }

    private static Texture Show(string colour)
    {
        var texture = MakeTexture(colour);
        Show(texture);
        return texture;
    }

    private static void Show(Texture texture) =>
        Show(new Sprite(texture, new Rect(0, 0, Side, Side), new(Side / 2, Side / 2)));

    private static Texture MakeTexture(string colour)
    {
        var pixels = new PackedColour[Side * Side];
        pixels.AsSpan().Fill(Colour.Parse(colour));
        // Engine.Texture is written out because Texture alone would mean the inherited method
        // here.
        return new Texture(Side, Side, Engine.Texture.Pack(pixels));
    }

    private void LeavePlace()
    {
        // Draws a frame first, so that what is shown now counts for the place being left.
        Step();
        Host.Drawing.AddToPlace(new Texture(1, 1));
        Host.Drawing.LeavePlace();
    }
}
