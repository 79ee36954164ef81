/*
 * Checks that WindowArea centres a picture of limited shape in the window, and that ToPicture
 * turns points counted from the top into pixels counted from the bottom.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class WindowAreaTests
{
    /// <summary>
    /// The shape is kept between 4:3 and 20:9. A height of 1000 allows a width of 2222, and half of
    /// the remaining 1218 gives the left edge, 609.
    /// </summary>
    [Theory]
    [InlineData(1600, 1000, 0, 0, 1600, 1000)]
    [InlineData(3440, 1000, 609, 0, 2222, 1000)]
    [InlineData(900, 1600, 0, 462, 900, 675)]
    public void Keeps_the_picture_between_its_two_shapes(
        int width, int height, int left, int bottom, int wide, int high)
    {
        var area = new WindowArea(width, height, Density: 1);

        Assert.Equal((left, bottom, wide, high), (area.Left, area.Bottom, area.Width, area.Height));
    }

    [Theory]
    [InlineData(0, 0, 0, 999)]
    [InlineData(799.9, 499.9, 1599, 0)]
    public void Finds_the_pixel_under_a_point_of_a_dense_screen(float x, float y, float pixelX, float pixelY)
    {
        var area = new WindowArea(1600, 1000, Density: 2);

        Assert.Equal(new Vector2(pixelX, pixelY), area.ToPicture(x, y));
    }

    /// <summary>
    /// The bars are 462 below and 463 above, so window row 463 is the top row of the picture, 674.
    /// </summary>
    [Fact]
    public void Counts_from_the_corner_of_the_picture_not_of_the_window() =>
        Assert.Equal(new Vector2(0, 674), new WindowArea(900, 1600, Density: 1).ToPicture(0, 463));
}
