/*
 * Checks where a canvas lands on the screen and in what order its elements reach the window. The
 * tests build canvases and boxes with the helpers of CanvasTest and mostly run a frame with Step
 * before they read a transform or Window.Drawn. The Materials text of a drawn entry names the
 * materials in drawing order, so order and visibility are compared as plain strings.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class CanvasDrawingTests : CanvasTest
{
    [Fact]
    public void A_canvas_keeps_its_reference_size_visible_on_any_screen()
    {
        // Code that fills a hidden canvas relies on its size.
        var canvas = AddCanvas();
        canvas.IsEnabled = false;

        Host.Send(new PlatformEvent(PlatformEventKind.Resized, Amount: new Vector2(1600, 1500)));
        Step();

        // The smaller ratio wins, so that 1000 by 750 units stay in view: 1600 / 1000 = 1.6
        // against 1500 / 750 = 2. The height then grows to 1500 / 1.6 = 937.5 units.
        Assert.Equal(1.6f, canvas.ScaleFactor);
        Assert.Equal(new Vector2(1000, 937.5f), canvas.Transform.Size);
        Assert.Equal(new Vector3(800, 750, 0), canvas.Transform.Position);
    }

    [Fact]
    public void A_canvas_of_a_camera_fills_what_that_shows()
    {
        var camera = AddCamera();
        camera.Transform.Position = new Vector3(20, 30, -10);
        camera.Transform.LocalAngles = new Vector3(0, 0, 90);
        var canvas = AddCanvas();
        canvas.Camera = camera;
        canvas.Mode = CanvasMode.Camera;
        var box = AddBox(canvas, "box", x: 100, y: 200);

        camera.HalfHeight = 5;
        Step();

        Assert.Equal(new Vector2(1000, 750), canvas.Transform.Size);
        var seen = camera.WorldToScreen(box.Transform.Position);
        // The camera was moved and turned by 90 degrees, so the box is seen at its canvas
        // coordinates only if the canvas follows both.
        Assert.True(Vector3.Distance(new Vector3(100, 200, 10), seen) < 0.01f, $"{seen}");
    }

    [Fact]
    public void Elements_are_drawn_depth_first_and_canvases_by_their_order()
    {
        AddCamera();
        var front = AddCanvas(order: 2);
        AddBox(front, "front");
        var back = AddCanvas(order: 1);
        var parent = AddBox(back, "parent");
        AddBox(parent, "child");
        AddBox(back, "sibling");
        var world = AddCanvas();
        world.Mode = CanvasMode.World;
        AddBox(world, "world");

        Step();

        // The world canvas gets an entry of its own, ahead of the screen canvases, which share
        // one.
        Assert.Equal(["world:1", "parent:1 child:1 sibling:1 front:1"], Window.Drawn.Select(d => d.Materials));
    }

    [Fact]
    public void A_canvas_below_another_can_be_hidden_or_lifted()
    {
        var canvas = AddCanvas();
        var group = canvas.SceneObject.AddComponent<CanvasGroup>();
        var part = SceneObject.Create("part", canvas.SceneObject).AddComponent<Canvas>();
        AddBox(part, "part");
        AddBox(canvas, "rest");
        AssertDrawn("part:1 rest:1");

        part.SortingOrder = 1;
        part.HasOwnOrder = true;
        // Without an order of its own, the inner canvas is drawn at its place among the children.
        // With order 1 it comes after the whole outer canvas, which has order 0.
        AssertDrawn("rest:1 part:1");

        part.IsEnabled = false;
        AssertDrawn("rest:1");

        part.IsEnabled = true;
        group.Alpha = 0;
        Step();
        // The group also hides the inner canvas with its own order. The frame still has one entry,
        // but an empty one.
        Assert.Equal("", Window.Drawn.Single().Materials);
    }

    [Fact]
    public void The_alpha_of_groups_can_be_asked_while_they_are_hidden()
    {
        var outer = AddCanvas().SceneObject.AddComponent<CanvasGroup>();
        var inner = AddBox(outer, "inner").SceneObject.AddComponent<CanvasGroup>();
        outer.Alpha = inner.Alpha = 0.5f;
        outer.SceneObject.IsActive = false;
        Assert.Equal(0.25f, inner.TotalAlpha);
    }

    [Fact]
    public void An_outline_lies_behind_its_element()
    {
        var box = AddBox(AddCanvas(), "box");
        AddBox(box, "child");
        var outline = box.SceneObject.AddComponent<OutlineEffect>();
        AssertDrawn("Outline:4 box:1 child:1");
        outline.IsEnabled = false;
        AssertDrawn("box:1 child:1");
    }

    [Fact]
    public void Nothing_of_a_canvas_lies_on_an_object_without_a_rectangle()
    {
        ExpectError("placed by a CanvasTransform");
        Assert.False(Live.Exists(SceneObject.Create("plain").AddComponent<Image>()));
        Step();
    }

    private static Camera AddCamera() => SceneObject.Create("camera").AddComponent<Camera>();

    /// <summary>
    /// Single also fails if the frame has more than one entry, so this suits tests with screen
    /// canvases alone.
    /// </summary>
    private void AssertDrawn(string materials)
    {
        Step();
        Assert.Equal(materials, Window.Drawn.Single().Materials);
    }
}
