/*
 * Tests what rays and points meet among colliders, in which order and up to which distance. Put
 * makes a box with a picture that decides what it lies in front of, and the Cast helper turns the
 * hits into a row of names. A cast with no direction or no length tests the one point at its
 * origin.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class PhysicsTests : EngineTest
{
    [Fact]
    public void A_point_meets_everything_under_it_from_front_to_back()
    {
        Put("ground", "World BG", 5);
        Put("first");
        Put("second");
        Put("near", z: -1);
        Put("trigger", order: 1).IsTrigger = true;
        Put("elsewhere").Transform.Position = new Vector3(9, 0, 0);
        Put("part").IsPart = true;
        Put("off").IsEnabled = false;
        Put("never touched").SceneObject.Layer = ObjectLayers.Named("Ignore Raycast");
        Put("ui", "UI").SceneObject.Layer = ObjectLayers.Named("UI");

        // Sorting layer counts first, so ground comes last in spite of its order of 5; then order,
        // which puts trigger before near; then z; and between equals the later made comes first.
        Assert.Equal("ui trigger near second first ground", Cast(Vector2.Zero, Vector2.Zero));
        Assert.Equal("ui trigger near second first ground", Cast(Vector2.Zero, Vector2.UnitX, 0));
        Assert.Equal("ui", Cast(Vector2.Zero, Vector2.Zero, layers: LayerMask.Of("UI")));
        Assert.Equal("ui", Host.Physics.Cast(Vector2.Zero, Vector2.Zero)!.Value.Collider.SceneObject.Name);
        Assert.Null(Host.Physics.Cast(new Vector2(5, 0), Vector2.Zero));
    }

    [Fact]
    public void A_ray_meets_near_things_first_and_ends()
    {
        Put("far").Transform.Position = new Vector3(6, 0, 0);
        Put("near").Transform.Position = new Vector3(3, 0, 0);
        Put("behind").Transform.Position = new Vector3(-3, 0, 0);
        ColliderTests.Add<CircleCollider>(SceneObject.Create("ball"), c => c.Radius = 0.5f)
            .Offset = new Vector2(4.5f, 0.4f);
        ColliderTests.Add<EdgeCollider>(SceneObject.Create("fence"), c => c.Points = [new(8, -1), new(8, 1)]);

        Assert.Equal("near ball far fence", Cast(Vector2.Zero, new Vector2(2, 0)));
        // Within 5 lie near, met at 2.5, and ball, whose rim crosses the ray at 4.5 - 0.3 = 4.2;
        // far starts at 5.5.
        Assert.Equal("near ball", Cast(Vector2.Zero, Vector2.UnitX, 5));
        var hit = Host.Physics.Cast(Vector2.Zero, Vector2.UnitX)!.Value;
        Assert.Equal((new Vector2(2.5f, 0), 2.5f), (hit.Point, hit.Distance));
    }

    private static Collider Put(string name, string layer = "Default", int order = 0, float z = 0)
    {
        var owner = SceneObject.Create(name);
        // The picture sits on a child, so the sorting has to be found below the collider's own
        // object.
        var shown = SceneObject.Create("Picture", owner).AddComponent<SpriteRenderer>();
        shown.SortingLayer = SortingLayer.Named(layer);
        shown.SortingOrder = order;
        owner.Transform.Position = new Vector3(0, 0, z);
        return owner.AddComponent<BoxCollider>();
    }

    private string Cast(
        Vector2 origin, Vector2 direction, float length = float.PositiveInfinity, LayerMask? layers = null)
    {
        var hits = new List<ColliderHit>();
        Host.Physics.CastAll(hits, origin, direction, length, layers);
        return string.Join(' ', hits.Select(hit => hit.Collider.SceneObject.Name));
    }
}
