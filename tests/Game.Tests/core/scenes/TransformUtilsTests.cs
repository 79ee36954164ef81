/*
 * Checks overlap ratios of canvas rectangles and the copying of a placement between transforms
 * under different parents. Ratios are taken in world space and divided by the size of the second
 * rectangle. The helpers at the end build the scene objects.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class TransformUtilsTests : GameTest
{
    /// <summary>
    /// In the first case 5 of 10 units overlap along x and 5 of 10 along y, so the whole is 0.25.
    /// Touching edges give 0. A rectangle without width that lies inside counts as 1 along x, but
    /// its area is 0, and so is the whole.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 5, 10, 0.5f, 0.25f)]
    [InlineData(0, 10, 10, 10, 0, 0)]
    [InlineData(0, 10, 2, 0, 1, 0)]
    [InlineData(0, 10, 2, 4, 1, 0.5f)]
    public void Rectangles_overlap_by_a_share_of_the_upper_one(
        float under, float underWidth, float over, float overWidth, float alongX, float whole)
    {
        var container = Rectangle(under, 0, underWidth);
        // Both rectangles are 10 high and this one starts at 5, so the ratio along y is 0.5 in
        // every case.
        var overlapper = Rectangle(over, 5, overWidth);
        Assert.Equal(alongX, TransformUtils.GetWorldAARectXAxisOverlapRatio(container, overlapper), 4);
        Assert.Equal(0.5f, TransformUtils.GetWorldAARectYAxisOverlapRatio(container, overlapper), 4);
        Assert.Equal(whole, TransformUtils.GetWorldAARectOverlapRatio(container, overlapper), 4);
    }

    [Fact]
    public void A_copy_of_a_placement_looks_the_same_in_the_world()
    {
        var reference = SceneObject.Create("reference", Parent(2)).Transform;
        reference.LocalPosition = new Vector3(1, 2, 0);
        reference.LocalAngles = new Vector3(0, 0, 30);
        reference.LocalScale = new Vector3(3, 1, 1);
        var copier = SceneObject.Create("copier", Parent(4)).Transform;
        TransformUtils.Copy(reference, copier);
        Assert.Equal(reference.Position, copier.Position);
        Assert.Equal(30, copier.Angles.Z, 3);
        // The world scale is the parent's 2 times (3, 1, 1). Under a parent scaled by 4 the copier
        // needs a local scale of (1.5, 0.5, 0.5), so copying the local values would fail.
        Assert.Equal(new Vector3(6, 2, 2), copier.Scale);
        Assert.Equal("parent", copier.SceneObject.Parent!.Name);
    }

    private static SceneObject Parent(float scale)
    {
        var parent = SceneObject.Create("parent");
        parent.Transform.LocalScale = new Vector3(scale);
        return parent;
    }

    /// <summary>Rectangle of height 10.</summary>
    private static CanvasTransform Rectangle(float x, float y, float width)
    {
        // A pivot of zero makes Position the corner with the smallest x and y instead of the
        // centre.
        var place = new CanvasTransform { Pivot = Vector2.Zero, SizeDelta = new Vector2(width, 10) };
        SceneObject.Draft("rectangle", transform: place).Enter();
        place.Position = new Vector3(x, y, 0);
        return place;
    }
}
