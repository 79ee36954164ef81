using System.Runtime.InteropServices;

namespace Marrowick.Engine.Tests;

public class TextureTests : PictureTest
{
    private const int Side = 1600;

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

    private static Texture Show(string colour)
    {
        var pixels = new PackedColour[Side * Side];
        pixels.AsSpan().Fill(Colour.Parse(colour));
        var texture = new Texture(Side, Side, () => new MemoryStream(MemoryMarshal.AsBytes(pixels.AsSpan()).ToArray()));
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
