/*
 * Draws a line of three points, then closes it and cuts it to one point, checking pixels at 100 to
 * a unit around 200,150.
 */
namespace Marrowick.Engine.Tests;

public class LineRendererTests : PictureTest
{
    [OffscreenFact]
    public void A_line_goes_from_point_to_point_with_whole_corners()
    {
        var line = SceneObject.Create("Line").AddComponent<LineRenderer>();
        (line.Points, line.Width, line.Colour) = ([new(-1, -1, 0), new(1, -1, 0), new(1, 1, 0)], 0.2f, Colour.White);
        AssertPicture("#FFFFFF at 200,50; #FFFFFF at 307,43; #FFFFFF at 300,150; #000000 at 200,150");
        Assert.Equal(1.1f, line.Bounds.Max.X, 0.001f);

        line.IsClosed = true;
        line.Colour = Colour.Parse("#FF000080");
        // The closing edge runs through the centre. Overlapping pieces at a corner must not blend
        // twice, which would give #C00000.
        AssertPicture("#800000 at 200,150; #800000 at 300,150; #800000 at 307,43");

        line.Points = [new(5, 5, 0)];
        AssertPicture("#000000 at 200,150");
    }
}
