using System.Numerics;

namespace Marrowick.Engine.Tests;

public class ColliderRayCasterTests : CanvasTest
{
    [Fact]
    public void Fingers_reach_the_foremost_collider_unless_a_canvas_lies_before_it()
    {
        var camera = SceneObject.Create("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.SceneObject.AddComponent<ColliderRayCaster>();
        Put("behind", 1);
        Put("guest", 0);

        Tap(500, 375);
        AssertRow("guest.in guest.down guest.up guest.click guest.out");

        AddBox(AddCanvas(), "window", width: 1000, height: 750);
        Tap(500, 375);
        AssertRow("");
    }

    private static void Put(string name, float z)
    {
        var owner = SceneObject.Create(name);
        owner.AddComponent<BoxCollider>();
        owner.AddComponent<TapRecorder>();
        owner.Transform.Position = new Vector3(0, 0, z);
    }
}
