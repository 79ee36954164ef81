/*
 * Checks how a Transform converts between local and world values, and that a change of parent
 * keeps or moves what hangs below. The tests set position, angles in degrees and scale through
 * Place or directly, then compare points sent through ToWorld and FromWorld. Near allows for
 * rounding; Assert.Equal is used where the numbers come out exactly.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class TransformTests : EngineTest
{
    private static readonly Vector3 s_Point = new(3, -2, 0);

    /// <summary>
    /// Angles are expected back from 0 up to 360, so -30 returns as 330. With x at 90 the turns
    /// about y and z share an axis and many triples mean the same rotation; the one with z = 0 is
    /// expected.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 90)]
    [InlineData(0, 0, -30)]
    [InlineData(40, 200, 310)]
    [InlineData(90, 20, 0)]
    public void Angles_come_back_from_anywhere_in_the_tree(float x, float y, float z)
    {
        var parent = SceneObject.Create("parent").Transform;
        // A turned parent makes world and local angles differ, so mixing up the two properties
        // would show.
        parent.LocalAngles = new Vector3(0, 0, 50);
        var child = SceneObject.Create("child", parent.SceneObject).Transform;
        child.Angles = new Vector3(x, y, z);
        Near(new Vector3(x, y, z < 0 ? z + 360 : z), child.Angles);
        child.LocalAngles = new Vector3(x, y, z);
        Near(new Vector3(x, y, z < 0 ? z + 360 : z), child.LocalAngles);
    }

    [Fact]
    public void Turns_go_about_z_then_x_then_y()
    {
        var o = SceneObject.Create("o").Transform;
        o.LocalAngles = new Vector3(90, 90, 90);
        // Rotations are applied about z, then x, then y: x turns to y, then to z, then to x.
        Near(Vector3.UnitX, o.ToWorld(Vector3.UnitX));
    }

    [Theory]
    [InlineData(2, 2, 1)]
    [InlineData(-1, 1, 1)]
    [InlineData(-3, -3, 0)]
    [InlineData(1, -0.5f, 0)]
    public void Keeping_the_world_keeps_the_picture(float x, float y, float z)
    {
        // The x and y scales differ in sign at most. A parent with unequal ones would skew a
        // turned child, which position, angles and scale cannot express. A z scale of 0 does no
        // harm here because all points have z = 0.
        var from = Place("from", new Vector3(5, 1, 0), 30, new Vector3(x, x > 0 ? x : -x, z));
        var to = Place("to", new Vector3(-4, 2, 0), 70, new Vector3(y, y > 0 ? y : -y, 1));
        var child = Place("child", new Vector3(1, 2, 0), 20, new Vector3(2, 1.5f, 1), from.SceneObject);
        var before = child.ToWorld(s_Point);
        Near(s_Point, child.FromWorld(before));

        child.SceneObject.SetParent(to.SceneObject);
        Near(before, child.ToWorld(s_Point));
        child.SceneObject.SetParent(null);
        Near(before, child.ToWorld(s_Point));
        // Without keepWorld the local values stay, and the child jumps to where the new parent
        // puts them.
        child.SceneObject.SetParent(to.SceneObject, keepWorld: false);
        Near(to.ToWorld(child.LocalPosition), child.Position);
    }

    [Fact]
    public void What_is_pressed_flat_stays_usable()
    {
        var flat = Place("flat", new Vector3(1, 1, 0), 0, new Vector3(0, 2, 0));
        var child = Place("child", Vector3.Zero, 0, new Vector3(3, 4, 1));
        child.SceneObject.SetParent(flat.SceneObject);
        // The world scale is divided by that of the parent only where this is not 0: y becomes 4 /
        // 2 = 2, while x and z keep 3 and 1.
        Assert.Equal(new Vector3(3, 2, 1), child.LocalScale);
        flat.LocalScale = Vector3.One;
        Assert.Equal(new Vector3(3, 2, 1), child.Scale);
        Assert.True(float.IsFinite(child.FromWorld(s_Point).Length()));
    }

    [Fact]
    public void A_move_reaches_everything_below()
    {
        var top = SceneObject.Create("top").Transform;
        var middle = SceneObject.Create("middle", top.SceneObject).Transform;
        var low = SceneObject.Create("low", middle.SceneObject).Transform;
        // Read before anything moves, so that a world value kept from here would show up as stale
        // below.
        Assert.Equal(Vector3.Zero, low.Position);
        Assert.Equal(s_Point, low.FromWorld(s_Point));
        top.Position = new Vector3(1, 0, 0);
        middle.LocalScale = new Vector3(2, 2, 1);
        low.Position = s_Point;
        // World (3, -2, 0) less the position (1, 0, 0) of top is (2, -2, 0), and halved by the
        // scale of middle it is (1, -1, 0).
        Assert.Equal(new Vector3(1, -1, 0), low.LocalPosition);
        Assert.Equal(s_Point, low.Position);
        // A vector takes the scale along; a direction keeps its length.
        Assert.Equal(new Vector3(2, 0, 0), low.VectorToWorld(Vector3.UnitX));
        Assert.Equal(Vector3.UnitX, low.DirectionToWorld(Vector3.UnitX));
        Assert.Equal(2, low.SceneObject.AncestorCount);
    }

    private static Transform Place(
        string name, Vector3 position, float angle, Vector3 scale, SceneObject? parent = null)
    {
        var placed = SceneObject.Create(name, parent).Transform;
        placed.LocalPosition = position;
        placed.LocalAngles = new Vector3(0, 0, angle);
        placed.LocalScale = scale;
        return placed;
    }

    /// <summary>
    /// The limit is a plain distance, for angles too, so 330 and -30 count as different.
    /// </summary>
    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True((expected - actual).Length() < 0.001f, $"{expected} expected, {actual} found.");
}
