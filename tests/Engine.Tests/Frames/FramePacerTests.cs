/*
 * Checks at what moments the pacer starts steps and how many pictures it draws, on a clock that
 * only the test moves. Run lets the pacer drive the host until the window asks to close.
 * PacedWindow notes the time whenever its events are taken, which marks the start of a step, and
 * Present adds the step's working time. Sleeping moves the same clock, a little too far each time.
 */
namespace Marrowick.Engine.Tests;

public class FramePacerTests : EngineTest
{
    private const double Frame = 1.0 / 30;

    /// <summary>
    /// Must be set in an initialiser: the base constructor calls Options, which reads this field,
    /// before a constructor body here would run.
    /// </summary>
    private readonly PacedWindow m_Window = new();

    [Fact]
    public void Late_wakings_do_not_add_up()
    {
        Run(frames: 3000);

        // Lateness of 0.001 s in each sleep would grow to about 3 s over 3000 frames if each start
        // were planned from the last actual one.
        for (var i = 0; i < 3000; i++)
            Assert.Equal(i * Frame, m_Window.Starts[i], 0.0011);
    }

    [Fact]
    public void A_late_step_is_followed_at_once_but_not_made_up_for()
    {
        m_Window.Works[2] = 0.2;

        Run(frames: 6);

        // Step 2 overruns its frame, so step 3 starts the moment it ends. The plan then goes on
        // from there, one frame apart, with no burst to catch up.
        var late = 2 * Frame + 0.2;
        double[] expected = [0, Frame, 2 * Frame, late, late + Frame, late + 2 * Frame];
        for (var i = 0; i < expected.Length; i++)
            Assert.Equal(expected[i], m_Window.Starts[i], 0.0022);
    }

    [Fact]
    public void The_window_is_looked_at_ten_times_a_second_while_the_player_is_away()
    {
        m_Window.Events[0] = PlatformEventKind.FocusGained;
        m_Window.Events[1] = PlatformEventKind.FocusLost;
        m_Window.Events[4] = PlatformEventKind.FocusGained;

        Run(frames: 6);

        // Step 1 takes the loss of focus, so steps 2 to 4 come 0.1 s apart. Step 4 takes the focus
        // back, and step 5 follows after a normal frame.
        double[] expected = [0, Frame, Frame + 0.1, Frame + 0.2, Frame + 0.3, 2 * Frame + 0.3];
        for (var i = 0; i < expected.Length; i++)
            Assert.Equal(expected[i], m_Window.Starts[i], 0.0011);
    }

    [Fact]
    public void In_a_hurry_steps_follow_each_other_at_once_and_pictures_keep_their_rate()
    {
        Host.Clock.IsHurried = true;

        Run(frames: 200);

        var length = m_Window.Starts[^1];
        // Steps must go at least four times as fast as normal, while pictures stay near one per
        // frame length of the time that passed.
        Assert.InRange(length, 0, 200 * Frame / 4);
        Assert.InRange(m_Window.Pictures, length / Frame * 0.8, length / Frame + 1);
    }

    [Fact]
    public void A_frame_that_the_player_waits_for_follows_at_once_and_is_drawn()
    {
        Host.Clock.IsNextFrameAwaited = () => Host.Clock.FrameNumber == 3;

        Run(frames: 6);

        // The condition holds after the third step, so the fourth starts as soon as that one's
        // 0.005 s of work is over.
        var awaited = 2 * Frame + 0.005;
        double[] expected = [0, Frame, 2 * Frame, awaited, awaited + Frame, awaited + 2 * Frame];
        for (var i = 0; i < expected.Length; i++)
            Assert.Equal(expected[i], m_Window.Starts[i], 0.0022);
        // The sixth step takes CloseAsked and ends the host, so the five before it were drawn, the
        // awaited one included.
        Assert.Equal(5, m_Window.Pictures);
    }

    protected override HostOptions Options() => new() { Time = m_Window.Time, Window = m_Window };

    private void Run(int frames)
    {
        // Ends the loop, which would otherwise run on; an event set by a test for the last step
        // would be overwritten.
        m_Window.Events[frames - 1] = PlatformEventKind.CloseAsked;
        // Every sleep takes slightly too long.
        new FramePacer(Host, m_Window.Time, seconds => m_Window.Time.Seconds += seconds + 0.001).Run();
        Assert.Equal(frames, m_Window.Starts.Count);
        Assert.True(Host.HasEnded);
    }

    /// <summary>Records the start of each step, and makes it last.</summary>
    private sealed class PacedWindow : IWindow
    {
        public HandTime Time { get; } = new();

        public List<double> Starts { get; } = [];

        public Dictionary<int, double> Works { get; } = [];

        public Dictionary<int, PlatformEventKind> Events { get; } = [];

        public (int Width, int Height) Size => (1000, 750);

        public IGraphics Graphics { get; } = new SilentGraphics();

        public bool TakesText { get; set; }

        public int Pictures { get; private set; }

        public void TakeEvents(Action<PlatformEvent> take)
        {
            var step = Starts.Count;
            Starts.Add(Time.Seconds);
            if (Events.TryGetValue(step, out var kind))
                take(new PlatformEvent(kind));
        }

        public void Present()
        {
            Pictures++;
            // Keyed by the index of the step under way. A step without a picture takes no time.
            Time.Seconds += Works.GetValueOrDefault(Starts.Count - 1, 0.005);
        }

        public void Dispose() { }
    }
}
