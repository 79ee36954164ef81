/*
 * Checks when components are told that a camera begins or ceases to see their object. One object
 * is moved, the camera is moved and its layers are changed, and the words that Watcher adds to the
 * shared row are compared after each change.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class VisibilityTests : EngineTest
{
    [Fact]
    public void Components_hear_when_a_camera_sees_their_object()
    {
        var camera = SceneObject.Create("Camera").AddComponent<Camera>();
        var owner = SceneObject.Create("Sign");
        var shown = owner.AddComponent<MeshRenderer>();
        shown.Mesh = Mesh.Rectangle(1, 1, Colour.White);
        owner.AddComponent<Watcher>();
        Step();
        AssertRow("seen");
        Assert.True(shown.IsVisible);

        // The edge of the view falls between 4.2 and 4.3: at the first the rectangle still shows a
        // little, at the second it is out.
        owner.Transform.Position = new Vector3(0, 4.2f, 0);
        Step(2);
        AssertRow("");
        owner.Transform.Position = new Vector3(0, 4.3f, 0);
        Step(2);
        AssertRow("unseen");

        camera.Transform.Position = new Vector3(0, 4, 0);
        Step();
        camera.Layers = LayerMask.Of("UI");
        Step();
        AssertRow("seen unseen");

        camera.Layers = LayerMask.Everything;
        Step();
        // Switching the object off reports "unseen" at once, with no frame in between.
        owner.IsActive = false;
        AssertRow("seen unseen");
        Assert.False(shown.IsVisible);
    }

    private sealed class Watcher : Component
    {
        protected internal override void BecameVisible() => Recorder.Row.Add("seen");

        protected internal override void BecameInvisible() => Recorder.Row.Add("unseen");
    }
}
