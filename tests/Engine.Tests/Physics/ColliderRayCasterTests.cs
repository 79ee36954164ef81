/*
 * Checks that taps reach colliders through a camera with a ColliderRayCaster on the same object.
 * Put makes a box that records what a finger does to it, Tap sends a finger down and up at a
 * pixel, and AssertRow compares the record. Pixel 500,375 is the middle of the picture, where the
 * bodies lie one behind the other.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class ColliderRayCasterTests : CanvasTest
{
    [Fact]
    public void Fingers_reach_the_foremost_collider_unless_a_canvas_lies_before_it()
    {
        AddCamera();
        // The camera stands at z = -10, so the body with the smaller z is nearer and must win.
        Put("behind", 1);
        Put("guest", 0);

        Tap(500, 375);
        AssertRow("guest.in guest.down guest.up guest.click guest.out");

        // The box covers the whole picture, and a canvas comes before any collider.
        AddBox(AddCanvas(), "window", width: 1000, height: 750);
        Tap(500, 375);
        AssertRow("");
    }

    [Fact]
    public void Nobody_is_touched_who_is_not_seen()
    {
        var camera = AddCamera();
        Put("guest", 0);

        // A camera touches only what it draws, and guest is not in this layer.
        camera.Layers = LayerMask.Of("UI");
        Tap(500, 375);
        AssertRow("");

        camera.Layers = LayerMask.Everything;
        // The camera now fills the right half only. Its middle is at 750, and 250 lies outside it,
        // whatever stands there in the world.
        camera.Viewport = new Rect(0.5f, 0, 0.5f, 1);
        Put("beside the picture", 0).Transform.Position = new Vector3(-5, 0, 0);
        Tap(250, 375);
        AssertRow("");
        Tap(750, 375);
        AssertRow("guest.in guest.down guest.up guest.click guest.out");
    }

    [Fact]
    public void Groups_are_touched_in_the_order_in_which_they_are_drawn()
    {
        AddCamera();
        foreach (var (name, order) in new[] { ("front", 1), ("back", 0) })
        {
            var group = SceneObject.Create(name).AddComponent<SortingGroup>();
            group.SortingOrder = order;
            foreach (var part in new[] { 1, 2 })
            {
                var body = Put($"{name}{part}", 0);
                body.SetParent(group.SceneObject);
                // Gives front -4 and -3, back 1 and 2. Without regard to the groups back2 would be
                // foremost, so the test fails if the order inside a group is compared across
                // groups.
                body.AddComponent<SpriteRenderer>().SortingOrder = part - order * 5;
            }
        }

        Tap(500, 375);
        AssertRow("front2.in front2.down front2.up front2.click front2.out");
        var hits = new List<ColliderHit>();
        Host.Physics.CastAll(hits, default, default);
        // The hits come foremost first, the reverse of the order of drawing.
        Assert.Equal(["front2", "front1", "back2", "back1"], hits.Select(hit => hit.Collider.SceneObject.Name));
    }

    private static Camera AddCamera()
    {
        var camera = SceneObject.Create("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.SceneObject.AddComponent<ColliderRayCaster>();
        return camera;
    }

    private static SceneObject Put(string name, float z)
    {
        var owner = SceneObject.Create(name);
        owner.AddComponent<BoxCollider>();
        owner.AddComponent<TapRecorder>();
        owner.Transform.Position = new Vector3(0, 0, z);
        return owner;
    }
}
