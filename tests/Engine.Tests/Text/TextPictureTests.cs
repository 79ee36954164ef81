namespace Marrowick.Engine.Tests;

public class TextPictureTests : PictureTest
{
    /// <summary>The sheet is empty, so that only the boxes of the letters could be visible.</summary>
    [OffscreenFact]
    public void A_wide_outline_of_small_letters_does_not_fill_their_boxes()
    {
        var label = SceneObject.Create("Text", AddCanvas().SceneObject, new CanvasTransform()).AddComponent<Label>();
        var block = label.Block;
        (block.Font, block.Size, block.Trim) = (SampleFont.Make(), 3, new TextTrim(Colour.White, 2));
        label.Text = "aaaaaaaa";

        Step();
        var picture = Host.Drawing.TakePicture();
        for (var x = 150; x < 250; x++)
        {
            for (var y = 100; y < 200; y++)
                Assert.Equal(0, picture[x, y].R);
        }
    }
}
