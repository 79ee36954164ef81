/*
 * Checks how a ScrollView moves its content by finger, wheel, elastic border and code. The
 * constructor builds one view that shows 200 units of a list 1000 long, so 800 can scroll. Top
 * tells how far it has gone, from 0 at the start to 800 at the end, while Position runs the other
 * way, from 1 to 0. The tests send input through helpers or as raw events, let frames pass with
 * Step and then compare Top.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

/// <summary>View of 200 by 200 with a list of length 1000, scrolled to its top.</summary>
public class ScrollViewTests : CanvasTest
{
    private readonly Strict m_View;

    public ScrollViewTests()
    {
        m_View = AddBox(AddCanvas(), "view", width: 200, height: 200).SceneObject.AddComponent<Strict>();
        m_View.SceneObject.AddComponent<ClipRectangle>();
        // At -800, which is 200 - 1000, the upper edges of content and view meet.
        m_View.Content = AddBox(m_View, "content", y: -800, width: 200, height: 1000).Transform;
        Step();
    }

    private float Top => m_View.Content!.AnchoredPosition.Y + 800;

    /// <summary>
    /// Edges holds the bottom second and the top fourth. A fade is as deep as the length hidden on
    /// that side, at most 40: scrolled by 15, the list hides 15 above and 785 below, hence 15 and
    /// 40.
    /// </summary>
    [Fact]
    public void Content_fades_out_only_where_it_goes_on()
    {
        var clip = m_View.GetComponent<ClipRectangle>()!;
        m_View.Fade = 40;
        m_View.MoveContentTo(m_View.Content!.AnchoredPosition + new Vector2(0, 15));
        Step();
        Assert.Equal(new Edges(0, 40, 0, 15), clip.Fade);

        m_View.Position = default;
        Step();
        Assert.Equal(new Edges(0, 0, 0, 40), clip.Fade);

        m_View.Position = new Vector2(0, 1);
        m_View.MoveContentTo(m_View.Content!.AnchoredPosition + new Vector2(0, 0.001f));
        Step();
        Assert.Equal(new Edges(0, 40, 0, 0), clip.Fade);
    }

    [Fact]
    public void A_button_takes_no_clicks_where_it_fades_out()
    {
        // The button fills the list, so only the place of the click decides. Halfway down both
        // borders fade over 40 units: 15 from a border is refused, 25 is accepted.
        var clicks = 0;
        AddBox(m_View.Content!, "button", height: 1000)
            .SceneObject.AddComponent<Button>().Clicked.Add(() => clicks++);
        (m_View.Fade, m_View.Position) = (40, new Vector2(0, 0.5f));
        Step();

        Click(15);
        Click(185);
        Assert.Equal(0, clicks);
        Click(25);
        Assert.Equal(1, clicks);

        void Click(float y)
        {
            Press(50, y);
            Release();
        }
    }

    [Fact]
    public void A_drag_that_starts_on_a_button_moves_the_list_and_clicks_nothing()
    {
        var clicks = 0;
        AddBox(m_View.Content!, "button", y: 800, height: 200)
            .SceneObject.AddComponent<Button>().Clicked.Add(() => clicks++);

        // Nine units are below the threshold for dragging.
        Press(50);
        Move(50, 59);
        Release();
        Assert.Equal((1, 0f), (clicks, Top));

        // The threshold of 10 is taken off the way of the finger: from 50 to 80 it goes 30 and the
        // list 20.
        Press(50);
        Move(50, 80);
        Assert.Equal(20, Top, 0.01f);
        Move(50, 90);
        Assert.Equal(30, Top, 0.01f);
        Release();
        Assert.Equal(1, clicks);
        // It keeps scrolling at the same speed. The first tap only stops it; the next one clicks.
        var left = Top;
        Step();
        Assert.InRange(Top - left, 5, 10);
        Press(50);
        // Read after the press, because the press is what halts the glide.
        left = Top;
        Step(5);
        Release();
        Assert.Equal((1, left), (clicks, Top));
        Tap(50);
        Assert.Equal(2, clicks);
    }

    /// <summary>
    /// The three events go in without a Step between them. The drag must still give 40 - 10 = 30,
    /// and the frame after that must already glide.
    /// </summary>
    [Fact]
    public void However_short_a_flick_is_the_list_glides_on()
    {
        Host.Send(new PlatformEvent(PlatformEventKind.PointerDown, Position: new Vector2(50, 50)));
        Host.Send(new PlatformEvent(PlatformEventKind.PointerMoved, Position: new Vector2(50, 90)));
        Host.Send(new PlatformEvent(PlatformEventKind.PointerUp, Position: new Vector2(50, 90)));
        Step(2);
        Assert.Equal(30, Top, 0.01f);
        Step();
        Assert.InRange(Top, 40, 60);

        m_View.Velocity = Vector2.Zero;
        var left = Top;
        Step();
        Assert.Equal(left, Top);
    }

    [Fact]
    public void A_finger_that_is_down_when_its_caster_goes_off_starts_no_drag()
    {
        Press(50);
        m_View.SceneObject.Parent!.GetComponent<CanvasRayCaster>()!.IsEnabled = false;
        Move(50, 150);
        Assert.Equal(0, Top);
    }

    [Fact]
    public void A_list_follows_one_finger()
    {
        Press(50);
        Move(50, 80);
        Send(PlatformEventKind.PointerDown, 150, 50, finger: 1);
        Send(PlatformEventKind.PointerMoved, 150, 150, finger: 1);
        Assert.Equal(20, Top, 0.01f);
        Move(50, 90);
        Assert.Equal(30, Top, 0.01f);
    }

    [Theory]
    // Movement of the finger or wheel over the row, and the resulting offsets of the row and the list.
    [InlineData(0, 40, 0, 30)]
    [InlineData(-40, 10, 30, 0)]
    [InlineData(0, 0, 0, 80)]
    public void A_row_in_a_list_leaves_it_what_goes_up_and_down(float x, float y, float rowMoved, float listMoved)
    {
        var row = AddBox(m_View.Content!, "row", width: 200, height: 1000).SceneObject.AddComponent<ScrollView>();
        (row.MovesHorizontally, row.MovesVertically) = (true, false);
        row.Content = AddBox(row, "long", width: 1000, height: 1000).Transform;
        Step();

        // A y of 0 chooses the wheel, where one step makes 80 units. Twenty frames give that
        // movement time to arrive.
        if (y == 0)
        {
            Host.Send(new PlatformEvent(
                PlatformEventKind.Wheel, Position: new Vector2(100, 50), Amount: new Vector2(0, -1)));
            Step(20);
        }
        else
        {
            Press(100);
            Move(100 + x, 50 + y);
        }

        // Dragged to the left, the row's content gets a negative X, hence the sign.
        Assert.Equal(rowMoved, -row.Content.AnchoredPosition.X, 1.5f);
        Assert.Equal(listMoved, Top, 1.5f);
    }

    /// <summary>
    /// On the screen of the other tests 19 units would already move the list by 9. Here they leave
    /// it in place, and a way of 40 gives 10 instead of 30.
    /// </summary>
    [Fact]
    public void The_way_of_a_click_grows_with_the_screen()
    {
        Host.Send(new PlatformEvent(PlatformEventKind.Resized, Amount: new Vector2(2000, 1500)));
        Press(50);
        Move(50, 69);
        Assert.Equal(0, Top);
        Move(50, 90);
        Assert.Equal(10, Top, 0.01f);
    }

    [Fact]
    public void An_elastic_border_gives_way_and_pulls_back()
    {
        // The finger pulls 110 units past the top, but the list may give way by 50 at most.
        Press(50, 190);
        Move(50, 80);
        Assert.InRange(Top, -50, -10);
        Release();
        Step(60);
        Assert.Equal(0, Top, 0.01f);
        Assert.Equal(Vector2.Zero, m_View.Velocity);

        m_View.IsElastic = false;
        Press(50, 190);
        Move(50, 80);
        Assert.Equal(0, Top, 0.01f);
    }

    [Fact]
    public void The_wheel_moves_the_view_under_it_and_nothing_else()
    {
        // With WheelPinches on, a wheel turn beside the view becomes a pinch of two touches. Over
        // the view it scrolls, and Touches stays empty.
        Host.Input.WheelPinches = true;
        Wheel(50, steps: -2);
        Step(20);
        Assert.Equal(160, Top, 0.5f);
        Wheel(50, steps: 100);
        Step(20);
        Assert.Equal(0, Top, 0.5f);
        Assert.Equal(0, Host.Input.Touches.Length);

        Wheel(500, steps: 1);
        Step();
        Assert.Equal(2, Host.Input.Touches.Length);

        void Wheel(float x, float steps)
        {
            Host.Send(new PlatformEvent(
                PlatformEventKind.Wheel, Position: new Vector2(x, 50), Amount: new Vector2(0, steps)));
            Step();
        }
    }

    [Theory]
    [InlineData(1000, 1, 0)]
    [InlineData(1000, 0, 800)]
    [InlineData(1000, 0.25f, 600)]
    // Content that fits into the view is aligned to the top.
    [InlineData(150, 0.25f, 0)]
    public void The_position_goes_from_the_bottom_to_the_top(float length, float position, float top)
    {
        // With this pivot the anchored Y is that of the content's upper edge, which lies at 200
        // when scrolled to the top. Position 0.25 gives (1 - 0.25) * 800 = 600.
        m_View.Content!.Pivot = Vector2.One;
        m_View.Content.SetSize(Axis.Vertical, length);

        m_View.Position = new Vector2(0.7f, position);

        Assert.Equal(new Vector2(0, length > 200 ? position : 1), m_View.Position);
        Assert.Equal(top, m_View.Content.AnchoredPosition.Y - 200, 0.01f);
    }

    [Fact]
    public void Code_can_move_a_list_that_the_player_cannot()
    {
        m_View.MovesVertically = false;
        Press(50);
        Move(50, 100);
        // The Position setter leaves alone an axis that the player cannot move, so Top stays 0.
        // SetPosition does move it.
        m_View.Position = Vector2.Zero;
        Assert.Equal(0, Top);

        m_View.SetPosition(Axis.Vertical, 0.5f);
        Assert.Equal(400, Top);
    }

    [Fact]
    public void All_movement_comes_by_one_operation_and_is_told_once_a_frame()
    {
        var told = new List<Vector2>();
        m_View.Moved.Add(told.Add);
        m_View.Most = 15;

        // Strict cuts both jumps to 15. Two assignments and three frames must still give a single
        // report.
        m_View.Position = new Vector2(0, 0.5f);
        m_View.Position = Vector2.Zero;
        Step(3);
        Assert.Equal(15, Top);
        Assert.Equal(1 - 15 / 800f, Assert.Single(told).Y, 0.0001f);

        m_View.Most = 25;
        Press(50);
        Move(50, 150);
        Assert.Equal(25, Top);
    }

    [Fact]
    public void A_list_rests_while_the_camera_of_its_canvas_travels()
    {
        var camera = SceneObject.Create("camera").AddComponent<Camera>();
        var canvas = m_View.SceneObject.Parent!.GetComponent<Canvas>()!;
        (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, camera);
        m_View.Position = Vector2.Zero;
        Step();
        // Subscribed after the jump to the end has had its frame, so that the jump is not
        // recorded. The uneven camera steps must not pass for scrolling.
        m_View.Moved.Add(_ => Recorder.Row.Add("moved"));
        for (var i = 0; i < 50; i++)
        {
            camera.Transform.Position += new Vector3(3.7f, -1.3f, 0);
            Step();
        }
        AssertRow("");
    }

    /// <summary>Limits the position of its content.</summary>
    private sealed class Strict : ScrollView
    {
        /// <summary>
        /// Highest Top allowed. The default lies far beyond the 800 that can scroll, so it limits
        /// nothing until a test lowers it.
        /// </summary>
        public float Most { get; set; } = 10_000;

        /// <summary>
        /// Anchored Y is Top - 800, so a Most of 15 stops at -785. Position and dragging both come
        /// through here.
        /// </summary>
        protected override void MoveContent(Vector2 anchoredPosition) =>
            base.MoveContent(anchoredPosition with { Y = Math.Min(anchoredPosition.Y, Most - 800) });
    }
}
