/*
 * Feeds platform events to the host and checks what the input shows in the frames that follow.
 * Events sent between two Steps are queued, and a press and its release are shown in different
 * frames, so that code which looks once a frame misses neither. Lost focus and a component that
 * takes the typing are covered too. Send and Describe turn letters into events and the input's
 * state into one line of text.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class InputTests : EngineTest
{
    /// <summary>
    /// Each letter is an event: D, M, U, C for a finger down, moved, up, cancelled; k, K for a key down, up.
    /// </summary>
    [Theory]
    [InlineData("D", "Began", "Stationary", "Stationary")]
    [InlineData("DU", "Began", "Ended", "")]
    [InlineData("DMU", "Began", "Ended", "")]
    [InlineData("DM", "Began", "Moved", "Stationary")]
    [InlineData("DUDU", "Began", "Ended", "Began", "Ended", "")]
    [InlineData("DC", "Began", "Cancelled", "")]
    [InlineData("DD", "Began", "Stationary")]
    [InlineData("MUC", "", "")]
    [InlineData("k", "went down, held", "held", "held")]
    [InlineData("kK", "went down, held", "went up", "")]
    [InlineData("kkkK", "went down, held", "went up", "")]
    [InlineData("kKkK", "went down, held", "went up", "went down, held", "went up", "")]
    [InlineData("K", "", "")]
    public void Every_press_between_two_frames_is_seen_once(string events, params string[] frames)
    {
        // All events are sent before the first Step, so the frames show how the input spreads
        // them. DUDU needs four frames, as one finger cannot begin and end in the same one; in DMU
        // the move is merged into the end. Repeated downs count once, and moves or ups without a
        // finger down show nothing.
        foreach (var letter in events)
            Send(letter);

        foreach (var frame in frames)
        {
            Step();
            Assert.Equal(frame, Describe());
        }
    }

    [Fact]
    public void A_touch_begins_where_it_came_down_and_ends_where_it_went_up()
    {
        Host.Send(new PlatformEvent(PlatformEventKind.PointerDown, 0, new Vector2(10, 10)));
        Host.Send(new PlatformEvent(PlatformEventKind.PointerDown, 1, new Vector2(50, 50)));
        Host.Send(new PlatformEvent(PlatformEventKind.PointerMoved, 0, new Vector2(20, 20)));
        Host.Send(new PlatformEvent(PlatformEventKind.PointerUp, 0, new Vector2(30, 30)));

        // Finger 0 went down, moved and went up before this frame, yet the frame shows it at 10
        // 10, where it came down. The move to 20 20 is never shown; the next frame ends the touch
        // at 30 30.
        Step();
        Assert.Equal(
            [new Touch(0, new Vector2(10, 10), TouchPhase.Began), new Touch(1, new Vector2(50, 50), TouchPhase.Began)],
            Host.Input.Touches);
        Assert.Equal(new Pointer(new Vector2(10, 10), IsHeld: true, WentDown: true, WentUp: false), Host.Input.Pointer);
        Step();
        Assert.Equal(
            [
                new Touch(0, new Vector2(30, 30), TouchPhase.Ended),
                new Touch(1, new Vector2(50, 50), TouchPhase.Stationary),
            ],
            Host.Input.Touches);
        Assert.Equal(
            new Pointer(new Vector2(30, 30), IsHeld: false, WentDown: false, WentUp: true), Host.Input.Pointer);
    }

    [Fact]
    public void A_mouse_without_button_moves_the_pointer_and_touches_nothing()
    {
        Host.Send(new PlatformEvent(PlatformEventKind.PointerMoved, 0, new Vector2(7, 8)));
        Step();

        Assert.Equal(new Pointer(new Vector2(7, 8), false, false, false), Host.Input.Pointer);
        Assert.Equal(0, Host.Input.Touches.Length);
    }

    [Fact]
    public void Lost_focus_lets_go_of_all_that_is_held()
    {
        // The Steps without focus do not move the input on: the cancelled touch and the key press
        // are still to be seen in the frame after focus returns, and the key goes up one frame
        // later. The finger that came down meanwhile leaves no touch behind.
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        Send('D');
        Step();
        Send('k');
        Host.Send(new PlatformEvent(PlatformEventKind.FocusLost));
        Step();
        Send('M');
        Send('D');
        Step();
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));

        Step();
        Assert.Equal("Cancelled, went down, held", Describe());
        Step();
        Assert.Equal("went up", Describe());
        Step();
        Assert.Equal("", Describe());
    }

    [Fact]
    public void Presses_that_still_wait_are_let_go_too()
    {
        foreach (var letter in "DUDkKk")
            Send(letter);
        Step();
        Host.Send(new PlatformEvent(PlatformEventKind.FocusLost));

        // The first of these frames shows Ended and went up, the second the press that was still
        // waiting. The release caused by the lost focus queues behind them and shows one frame
        // later.
        Step(2);
        Assert.Equal("Began, went down, held", Describe());
        Step();
        Assert.Equal("Cancelled, went up", Describe());
    }

    [Fact]
    public void Typing_goes_to_the_one_who_asked_for_it()
    {
        var field = SceneObject.Create("Field").AddComponent<Field>();
        Send('k');
        Step();
        // Escape was held before the taker was set, so its release still goes to the input and the
        // key does not stay held. Key A goes to the taker alone.
        Host.Input.TextTaker = field;
        Host.Send(new PlatformEvent(PlatformEventKind.KeyUp, Key: Key.Escape));
        Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: Key.A));
        Host.Send(new PlatformEvent(PlatformEventKind.Text, Text: "a"));
        Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: Key.A));
        Host.Send(new PlatformEvent(PlatformEventKind.KeyUp, Key: Key.A));
        Step();

        Assert.Equal(["KeyDown", "Text a", "KeyDown", "KeyUp"], field.Typed);
        Assert.Equal("went up", Describe());
        Assert.False(Host.Input.IsHeld(Key.A));

        // Nobody resets TextTaker here: once the taker is destroyed, keys reach the input again.
        field.SceneObject.DestroyNow();
        Send('k');
        Step();
        Assert.Equal("went down, held", Describe());
    }

    private void Send(char letter) => Host.Send(letter switch
    {
        'D' => new PlatformEvent(PlatformEventKind.PointerDown),
        'M' => new PlatformEvent(PlatformEventKind.PointerMoved),
        'U' => new PlatformEvent(PlatformEventKind.PointerUp),
        'C' => new PlatformEvent(PlatformEventKind.PointerCancelled),
        'k' => new PlatformEvent(PlatformEventKind.KeyDown, Key: Key.Escape),
        _ => new PlatformEvent(PlatformEventKind.KeyUp, Key: Key.Escape),
    });

    private string Describe()
    {
        var seen = new List<string>();
        foreach (var touch in Host.Input.Touches)
            seen.Add(touch.Phase.ToString());
        if (Host.Input.WentDown(Key.Escape))
            seen.Add("went down");
        if (Host.Input.WentUp(Key.Escape))
            seen.Add("went up");
        if (Host.Input.IsHeld(Key.Escape))
            seen.Add("held");
        return string.Join(", ", seen);
    }

    private sealed class Field : Component, ITextTaker
    {
        public List<string> Typed { get; } = [];

        /// <summary>
        /// Events without text would leave a blank at the end, which TrimEnd removes.
        /// </summary>
        public void TakeTyping(PlatformEvent typed) => Typed.Add($"{typed.Kind} {typed.Text}".TrimEnd());
    }
}
