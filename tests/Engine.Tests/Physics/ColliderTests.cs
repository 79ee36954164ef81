/*
 * Tests where colliders reach: which points they contain, what box bounds them and how far apart
 * two of them are. Tests give scene objects their colliders through Add, which other test classes
 * use too, and compare the answers with numbers worked out by hand. Nothing here steps the world,
 * so a changed transform or switch must count at once.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class ColliderTests : EngineTest
{
    /// <summary>
    /// A case is a label, a function that adds the shape and points to try, mostly close to a
    /// border. For the circle, 0.7 0.7 has a squared distance of 0.98 and is in, 0.8 0.7 has 1.13
    /// and is out. An edge collider has no inside, so even 0 0, which is on its line, is out.
    /// </summary>
    public static TheoryData<string, Func<SceneObject, Collider>, string> Shapes => new()
    {
        { "box", o => Add<BoxCollider>(o, c => c.Size = new Vector2(2, 1)), "0.9 0.4 in; 0.9 0.6 out; 1.1 0 out" },
        { "circle", o => Add<CircleCollider>(o, c => c.Radius = 1), "0.7 0.7 in; 0.8 0.7 out; -1 0 in" },
        {
            "polygon with a dent",
            o => Add<PolygonCollider>(o, c => c.Points = [new(-1, -1), new(0, 0), new(1, -1), new(0, 1)]),
            "0 0.5 in; 0 -0.5 out; 0.7 -0.5 in; -0.9 0 out"
        },
        {
            "edge", o => Add<EdgeCollider>(o, c => c.Points = [new(-1, 0), new(1, 0), new(1, 1)]),
            "0 0 out; 0.9 0.5 out"
        },
    };

    [Theory]
    [MemberData(nameof(Shapes))]
    public void A_point_is_inside_or_outside_wherever_the_collider_was_put(
        string _, Func<SceneObject, Collider> add, string points)
    {
        var owner = SceneObject.Create("Owner", SceneObject.Create("Parent"));
        var collider = add(owner);
        collider.Offset = new Vector2(0.5f, 0);
        AssertInside(collider, points);

        // The parent mirrors x and doubles the size while the child turns, so the same table holds
        // only if Contains undoes the whole chain of transforms.
        owner.Parent!.Transform.Position = new Vector3(10, -3, 4);
        owner.Parent.Transform.LocalScale = new Vector3(-2, 2, 1);
        owner.Transform.LocalAngles = new Vector3(0, 0, 75);
        AssertInside(collider, points);

        owner.IsActive = false;
        Assert.False(collider.Contains(owner.Transform.Position.AsVector2() + new Vector2(0.01f, 0.02f)));
    }

    [Fact]
    public void Bounds_hold_all_of_a_turned_collider()
    {
        var box = Add<BoxCollider>(SceneObject.Create("Box"), c => c.Size = new Vector2(4, 2));
        box.Transform.Position = new Vector3(1, 1, 7);
        box.Transform.Angles = new Vector3(0, 0, 90);

        // A quarter turn swaps the sides, so around (1, 1) the box reaches 1 to each side and 2 up
        // and down.
        Assert.Equal(new Vector3(0, -1, 7), Round(box.Bounds.Min));
        Assert.Equal(new Vector3(2, 3, 7), Round(box.Bounds.Max));
    }

    [Fact]
    public void A_composite_is_all_of_its_parts_and_tells_how_far_a_point_is_from_it()
    {
        var town = SceneObject.Create("Town").AddComponent<CompositeCollider>();
        // DistanceTo measures between colliders, so a tiny circle serves as a point. A composite
        // without parts must answer infinity.
        var probe = Add<CircleCollider>(SceneObject.Create("Probe"), c => c.Radius = 0.00001f);
        Assert.Equal(float.PositiveInfinity, town.DistanceTo(probe).Distance);

        // The two squares together cover x from -1 to 2.5 and y from -1 to 1. From (-4, 5) the
        // nearest spot is the corner (-1, 1), 3 across and 4 down, hence 5. A point inside is its
        // own nearest one.
        AddPart(new Vector3(0, 0, 0));
        var second = AddPart(new Vector3(1.5f, 0, 0));
        AssertDistance(new Vector2(-0.5f, 0.5f), 0, new Vector2(-0.5f, 0.5f));
        AssertDistance(new Vector2(1.9f, 0), 0, new Vector2(1.9f, 0));
        AssertDistance(new Vector2(5.5f, 0.5f), 3, new Vector2(2.5f, 0.5f));
        AssertDistance(new Vector2(-4, 5), 5, new Vector2(-1, 1));

        second.IsEnabled = false;
        AssertDistance(new Vector2(5.5f, 0.5f), 4.5f, new Vector2(1, 0.5f));

        BoxCollider AddPart(Vector3 place)
        {
            var part = Add<BoxCollider>(SceneObject.Create("Part", town.SceneObject), c => c.Size = new Vector2(2, 2));
            part.IsPart = true;
            part.Transform.Position = place;
            return part;
        }

        void AssertDistance(Vector2 point, float distance, Vector2 nearest)
        {
            probe.Transform.Position = new Vector3(point, 0);
            var found = town.DistanceTo(probe);
            Assert.Equal(distance, found.Distance, 0.001f);
            Assert.Equal(distance == 0, found.Overlaps);
            Assert.True(Vector2.Distance(nearest, found.Nearest) < 0.001f, $"{found.Nearest} instead of {nearest}");
        }
    }

    [Theory]
    [InlineData(3, 0, 0, 1)]
    [InlineData(1.9f, 0, 0, 0)]
    [InlineData(0, 3, 45, 0.5858f)]
    public void Areas_are_as_far_apart_as_their_nearest_edges(float x, float y, float angle, float expected)
    {
        // 3 less two half sides of 1 leaves 1; squares that overlap are 0 apart, not less. Turned
        // by 45 degrees the other square points a corner down, 1.4142 from its centre: 3 - 1 -
        // 1.4142 = 0.5858.
        var one = Add<BoxCollider>(SceneObject.Create("One"), c => c.Size = new Vector2(2, 2));
        var other = Add<BoxCollider>(SceneObject.Create("Other"), c => c.Size = new Vector2(2, 2));
        other.Transform.Position = new Vector3(x, y, 0);
        other.Transform.Angles = new Vector3(0, 0, angle);

        Assert.Equal(expected, one.DistanceTo(other).Distance, 0.001f);
    }

    internal static T Add<T>(SceneObject owner, Action<T> fill) where T : Collider, new()
    {
        var collider = owner.AddComponent<T>();
        fill(collider);
        return collider;
    }

    /// <param name="points">Relative to the collider's offset.</param>
    private static void AssertInside(Collider collider, string points)
    {
        foreach (var entry in points.Split("; "))
        {
            var words = entry.Split(' ');
            // Adding the offset here keeps the table's numbers valid for any offset.
            var point = new Vector3(
                float.Parse(words[0]) + collider.Offset.X, float.Parse(words[1]) + collider.Offset.Y, 0);
            Assert.True(collider.Contains(collider.Transform.ToWorld(point).AsVector2()) == (words[2] == "in"), entry);
        }
    }

    private static Vector3 Round(Vector3 point) => new(MathF.Round(point.X, 3), MathF.Round(point.Y, 3), point.Z);
}
