/*
 * Sends taps and single pointer events to small canvases and checks which objects hear of them,
 * and in which order. The constructor makes one canvas for each test case, AddTaker puts boxes
 * with a TapRecorder on it, and their callbacks land in the shared Recorder.Row. AssertRow
 * compares that row and starts it afresh, so each call expects only what has come since the one
 * before. Sieve and Field stand in for a caster with its own rules and for a component that can be
 * selected.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class PointerTests : CanvasTest
{
    /// <summary>
    /// The full order of callbacks for a finger that comes down and goes up on the same object.
    /// Tests put another name in place of "button" to expect the same of another taker.
    /// </summary>
    private const string WholeTap = "button.in button.down button.up button.click button.out";

    private readonly Canvas m_Canvas;

    public PointerTests() => m_Canvas = AddCanvas();

    [Fact]
    public void A_tap_reaches_the_nearest_taker_and_nothing_behind_it()
    {
        AddTaker(m_Canvas, "behind", width: 1000, height: 750);
        var window = AddBox(m_Canvas, "window", width: 500, height: 500);
        // The face lies on top of the button but has no recorder, so the tap has to climb from it
        // to the button.
        AddBox(AddTaker(window, "button"), "face");

        Tap(50);
        AssertRow(WholeTap);
        // This point is on the window but beside the button. Neither the window nor its parents
        // take taps, and "behind" is only a sibling, so nobody is told.
        Tap(400, 400);
        AssertRow("");
        Tap(600, 600);
        AssertRow(WholeTap.Replace("button", "behind"));
    }

    [Theory]
    // Change to make, and whether a tap on the centre of the button still reaches it.
    [InlineData("nothing", true)]
    [InlineData("clear colour", true)]
    [InlineData("takes no rays", false)]
    [InlineData("off", false)]
    [InlineData("hidden", false)]
    [InlineData("group", false)]
    [InlineData("clipped", false)]
    [InlineData("masked", false)]
    [InlineData("flat", false)]
    [InlineData("turned away", false)]
    [InlineData("turned round", true)]
    [InlineData("canvas off", false)]
    [InlineData("caster off", false)]
    [InlineData("camera off", false)]
    public void Only_what_is_there_is_hit(string change, bool isHit)
    {
        var holder = AddBox(m_Canvas, "holder", width: 400, height: 400);
        // Without this the holder would be hit itself where the button is not, and IsOverCanvas
        // would be true in the cases that expect false.
        holder.TakesRays = false;
        var button = AddTaker(holder, "button").SceneObject;
        var (image, place) = (button.GetComponent<Image>()!, button.Transform);
        switch (change)
        {
            case "clear colour": image.Colour = Colour.Clear; break;
            case "takes no rays": image.TakesRays = false; break;
            case "off": image.IsEnabled = false; break;
            case "hidden": holder.SceneObject.IsActive = false; break;
            case "group": holder.SceneObject.AddComponent<CanvasGroup>().TakesRays = false; break;
            case "clipped":
                holder.SceneObject.AddComponent<ClipRectangle>();
                // The tap is at a height of 50, beyond the 40 that the clip leaves.
                holder.Transform.Size = new Vector2(400, 40);
                break;
            case "masked":
                // A mask made of one clear pixel lets nothing through, while an image that is
                // merely tinted clear still takes the tap.
                holder.SceneObject.AddComponent<ImageMask>().Sprite =
                    new Sprite(new Texture(1, 1, [Colour.Clear]), new Rect(0, 0, 1, 1), default);
                break;
            case "flat": place.LocalScale = new Vector3(0, 1, 1); break;
            case "turned away": place.LocalAngles = new Vector3(0, 90, 0); break;
            // Half a turn about its corner swings the box away from the tap, and the move by 100
            // both ways brings it back under it.
            case "turned round":
                (place.LocalAngles, place.LocalPosition) = (new Vector3(0, 0, 180), new Vector3(100, 100, 0));
                break;
            case "canvas off": m_Canvas.IsEnabled = false; break;
            case "camera off":
                (m_Canvas.Mode, m_Canvas.Camera) =
                    (CanvasMode.Camera, SceneObject.Create("camera").AddComponent<Camera>());
                m_Canvas.Camera.IsEnabled = false;
                break;
            case "caster off": m_Canvas.SceneObject.GetComponent<CanvasRayCaster>()!.IsEnabled = false; break;
        }

        Press(50);

        AssertRow(isHit ? "button.in button.down" : "");
        Assert.Equal(isHit, Host.Pointers.IsOverCanvas(0));
    }

    /// <summary>
    /// Six buttons lie on the same spot, and each click notes a name and destroys its button, so
    /// six taps peel them off from front to back. A canvas without a camera comes before
    /// everything, even with order -1. Then the sorting layer decides, then the order, and between
    /// equals the canvas that was made later is in front.
    /// </summary>
    [Fact]
    public void What_is_drawn_in_front_takes_the_tap()
    {
        var camera = SceneObject.Create("camera").AddComponent<Camera>();
        Add("overlay", null, order: -1);
        Add("order", camera, order: 1);
        Add("layer", camera, order: 0, "UI");
        Add("first", camera, order: 0);
        Add("last", camera, order: 0);
        // A canvas on the button itself, with its own order 2, lifts it above the canvas of order
        // 1 although its parent has only 0.
        var lifted = Add("lifted", camera, order: 0).SceneObject.AddComponent<Canvas>();
        (lifted.HasOwnOrder, lifted.SortingOrder) = (true, 2);

        for (var i = 0; i < 6; i++)
            Tap(50);

        AssertRow("overlay layer lifted order last first");

        Button Add(string name, Camera? seenBy, int order, string layer = "Default")
        {
            var canvas = AddCanvas(order: order);
            (canvas.Mode, canvas.Camera, canvas.SortingLayer) = (CanvasMode.Camera, seenBy, SortingLayer.Named(layer));
            var button = AddBox(canvas, name).SceneObject.AddComponent<Button>();
            button.Clicked.Add(() => Recorder.Row.Add(name));
            button.Clicked.Add(button.SceneObject.Destroy);
            return button;
        }
    }

    [Fact]
    public void A_button_that_vanishes_does_not_let_its_tap_through()
    {
        AddTaker(m_Canvas, "behind");
        var button = AddTaker(m_Canvas, "button");
        var heldAll = true;
        // The button is destroyed in the middle of its own tap, after "up". It gets no click or
        // leave, "behind" must hear nothing, and the pointer counts as being over the canvas until
        // the next frame.
        button.Act = hook =>
        {
            heldAll &= Host.Pointers.IsOverCanvas(0);
            if (hook == "up")
                button.SceneObject.DestroyNow();
            heldAll &= Host.Pointers.IsOverCanvas(0);
        };

        Tap(50);

        AssertRow("button.in button.down button.up");
        Assert.True(heldAll);
        Step();
        Assert.False(Host.Pointers.IsOverCanvas(0));
    }

    /// <summary>
    /// Without its caster the button is no longer under the finger, so it is left first and
    /// released afterwards. An ordinary tap has "up" and "click" before "out".
    /// </summary>
    [Fact]
    public void A_caster_that_goes_off_meanwhile_lets_go_without_a_click()
    {
        AddTaker(m_Canvas, "button");
        Press(50);
        m_Canvas.SceneObject.GetComponent<CanvasRayCaster>()!.IsEnabled = false;
        Release();
        AssertRow("button.in button.down button.out button.up");
    }

    [Fact]
    public void A_canvas_that_is_a_part_of_another_is_hit_where_it_is_drawn()
    {
        AddTaker(m_Canvas, "behind");
        var part = AddCanvas("part");
        part.SceneObject.SetParent(m_Canvas.SceneObject);
        AddTaker(part, "button");
        // The lid covers x from 50 to 150, so 25 reaches only the button, while 75 lies on both
        // and goes to the lid, which comes later among the children. With an order of its own the
        // part rises above the lid, and the same point then belongs to the button.
        AddTaker(m_Canvas, "lid", x: 50);

        Tap(25);
        AssertRow(WholeTap);
        Tap(75);
        AssertRow(WholeTap.Replace("button", "lid"));

        (part.HasOwnOrder, part.SortingOrder) = (true, 1);
        Tap(75);
        AssertRow(WholeTap);
    }

    [Fact]
    public void A_derived_caster_can_let_taps_through()
    {
        AddTaker(m_Canvas, "button");
        var lid = AddCanvas("lid", order: 1);
        // The usual caster has to be gone at once. If it stayed beside the Sieve, it would still
        // report "open" and stop the tap.
        lid.SceneObject.GetComponent<CanvasRayCaster>()!.DestroyNow();
        lid.SceneObject.AddComponent<Sieve>();
        AddTaker(lid, "closed", x: 200);
        AddTaker(lid, "open");

        Tap(50);
        AssertRow(WholeTap);
        Tap(250);
        AssertRow(WholeTap.Replace("button", "closed"));
    }

    [Fact]
    public void Each_finger_is_followed_by_itself()
    {
        AddTaker(m_Canvas, "left");
        AddTaker(m_Canvas, "right", x: 200);
        Press(50);
        Send(PlatformEventKind.PointerDown, 250, 50, finger: 1);
        AssertRow("left.in left.down right.in1 right.down1");

        // Finger 1 comes up over the other button. The move is told first, then "up" goes to the
        // button that was pressed, and nobody gets a click. Finger 0 is still down on the left
        // one.
        Send(PlatformEventKind.PointerUp, 50, 50, finger: 1);
        Assert.True(Host.Pointers.IsOverCanvas(0));
        AssertRow("right.out1 left.in1 right.up1 left.out1");

        // Another window gets the focus.
        Send(PlatformEventKind.PointerCancelled, 50, 50);
        AssertRow("left.out left.up");
    }

    /// <summary>
    /// Selection changes on the way down, between "in" and "down". A second tap on the selected
    /// field tells nothing new, and pressing an object without a selectable component leaves
    /// nothing selected.
    /// </summary>
    [Fact]
    public void Attention_goes_where_the_finger_comes_down()
    {
        var field = AddBox(m_Canvas, "field").SceneObject.AddComponent<Field>().SceneObject;
        AddTaker(m_Canvas, "button", x: 200);
        Tap(50);
        Tap(50);
        AssertRow("selected");
        Assert.Same(field, Host.Pointers.Selected);

        Press(250);
        AssertRow("button.in deselected button.down");
        Assert.Null(Host.Pointers.Selected);
    }

    private static TapRecorder AddTaker(
        Component parent, string name, float x = 0, float y = 0, float width = 100, float height = 100) =>
        AddBox(parent, name, x, y, width, height).SceneObject.AddComponent<TapRecorder>();

    private sealed class Sieve : CanvasRayCaster
    {
        protected internal override void Cast(PointerEvent pointer, List<RayHit> hits)
        {
            // The base has to fill the list first. Dropping a hit here lets the tap go on to
            // whatever lies behind it.
            base.Cast(pointer, hits);
            hits.RemoveAll(hit => hit.Target.Name != "closed");
        }
    }

    private sealed class Field : Component
    {
        protected internal override void Selected() => Recorder.Row.Add("selected");

        protected internal override void Deselected() => Recorder.Row.Add("deselected");
    }
}
