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
    public void What_is_loaded_for_the_next_place_is_there_on_arrival_and_leaves_with_it()
    {
        var texture = MakeTexture("#00FF00");
        Host.Drawing.LoadForNextPlace(texture);
        Step(30);
        Assert.NotNull(texture.OnCard);

        LeavePlace();
        Assert.NotNull(texture.OnCard);
        Show(texture);
        AssertPicture("#00FF00 at 200,150");

        LeavePlace();
        Assert.Null(texture.OnCard);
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
        return new Texture(Side, Side, Engine.Texture.Pack(pixels));
    }

    private void LeavePlace()
    {
        Step();
        Host.Drawing.AddToPlace(new Texture(1, 1));
        Host.Drawing.LeavePlace();
    }
}
