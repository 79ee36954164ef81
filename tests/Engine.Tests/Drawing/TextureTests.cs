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

        Assert.NotNull(common.OnCard);
        Assert.Null(single.OnCard);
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
        Assert.NotNull(shown.OnCard);
        Assert.Null(hidden.OnCard);

        Step(30);
        Assert.NotNull(hidden.OnCard);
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
        guest.IsActive = false;
        Step(30);

        Assert.NotNull(drawing.OnCard);
    }

    private static Texture Show(string colour)
    {
        var pixels = new PackedColour[Side * Side];
        pixels.AsSpan().Fill(Colour.Parse(colour));
        var texture = new Texture(Side, Side, Engine.Texture.Pack(pixels));
        Show(new Sprite(texture, new Rect(0, 0, Side, Side), new(Side / 2, Side / 2)));
        return texture;
    }

    private void LeavePlace()
    {
        Step();
        Host.Drawing.AddToPlace(new Texture(1, 1));
        Host.Drawing.LeavePlace();
    }
}
