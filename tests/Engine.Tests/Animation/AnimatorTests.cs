/*
 * Plays small animations on a copied window and checks poses, events, transitions and state
 * changes frame by frame. The constructor builds a draft with a panel, a Screen and an Animator;
 * clips are written against that draft with Clip, and Place sets the data and copies the window
 * into the scene. Step then advances the copy by frames of a thirtieth of a second. Screen records
 * the clips' calls and the states' comings and goings in Row, which AssertRow compares and
 * empties.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class AnimatorTests : EngineTest
{
    private readonly SceneObject m_Draft = SceneObject.Draft("window");
    private readonly SceneObject m_Panel;
    private readonly Screen m_Screen;
    private readonly Animator m_Animator;

    public AnimatorTests()
    {
        m_Panel = SceneObject.Draft("panel", m_Draft);
        // Three different values other than zero, so a return to the written position cannot be
        // mistaken for a reset.
        m_Panel.Transform.LocalPosition = new Vector3(5, 6, 7);
        m_Screen = m_Draft.AddComponent<Screen>();
        m_Animator = m_Draft.AddComponent<Animator>();
    }

    [Fact]
    public void A_state_is_current_at_once_and_shows_its_first_pose_in_the_same_frame()
    {
        // Keys are in milliseconds: the scale goes from 0.5 to 1 in one second, so 15 frames after
        // the start it is 0.75.
        var animator = Place(new AnimatorData()
            .AddState("Idle", new AnimationClip())
            .AddState("Open", Clip().Scale(m_Panel, (0, 0.5f), (1000, 1, Ease.Linear)).Finish()));
        Step();

        // The routine waits for the next frame and plays Open within it; the same Step must then
        // show the first pose, exactly 0.5, with no time added.
        var routine = animator.StartRoutine(PlayInFrame(animator));
        Step();
        Assert.True(routine.IsDone);
        Assert.Equal(0.5f, Panel(animator).LocalScale.X);
        Step(15);
        Assert.Equal(0.75f, Panel(animator).LocalScale.X, 0.001f);
        Assert.Equal(0.5f, animator.GetNormalisedTime(), 0.001f);
        // Open is current already, so its time runs on: 15 and 30 frames make 1.5 passes, and the
        // scale stays at its last key.
        animator.Play("Open", restarts: false);
        Step(30);
        Assert.Equal(1, Panel(animator).LocalScale.X);
        Assert.Equal(1.5f, animator.GetNormalisedTime(), 0.001f);

        // ShowNow applies the pose without a frame: 0.5 + 0.25 * 0.5 = 0.625.
        animator.Speed = 0;
        animator.SetNormalisedTime(0.25f);
        animator.ShowNow();
        Assert.Equal(0.625f, Panel(animator).LocalScale.X, 0.001f);

        ExpectError("no state Close");
        animator.Play("Close");
        animator.Play("Close");
        Assert.Equal("Open", animator.CurrentState()!.Name);

        static IEnumerator<Wait> PlayInFrame(Animator animator)
        {
            yield return Wait.NextFrame;
            animator.Play(Animator.HashOf("Open"));
            Assert.Equal(("Open", 1), (animator.CurrentState()!.Name, animator.CurrentState()!.Length));
        }
    }

    [Fact]
    public void Every_event_comes_once_a_pass_in_order_and_the_last_one_always()
    {
        // The calls are written in the reverse of the order in which they must come.
        var clip = Clip().Call(100, m_Screen, s => s.Note, "end").Call(50, m_Screen, s => s.Note, "middle")
            .Call(0, m_Screen, s => s.Begin).Finish();
        var animator = Place(new AnimatorData().AddState("Once", clip).AddState("Loop", clip, loops: true));
        Step(20);
        AssertRow(animator, "begin middle end");

        // At speed 5 one frame covers 0.167 seconds of the 0.1 second clip: a whole pass, then the
        // second one up to 0.067, past the middle at 0.05.
        animator.Speed = 5;
        animator.Play("Loop");
        Step();
        AssertRow(animator, "begin middle end begin middle");

        // Once is left after its first frame, so its middle and end must not follow.
        animator.Speed = 1;
        animator.Play("Once");
        Step(1);
        animator.Play("Loop");
        Step(1);
        AssertRow(animator, "begin begin");

        // One frame is a third of a pass. From 7.25 to 7.58 it crosses the middle at 7.5, and the
        // events of the skipped passes are not made up for.
        animator.SetNormalisedTime(7.25f);
        Step();
        Assert.Equal(7.25f + 1 / 3f, animator.GetNormalisedTime(), 0.001f);
        AssertRow(animator, "middle");
    }

    [Fact]
    public void Nothing_comes_after_an_event_that_ends_the_animation()
    {
        // Both calls lie at 0, and the first switches the object off, so the second must not come.
        var closing = Clip().Call(0, m_Screen, s => s.Close).Call(0, m_Screen, s => s.Note, "late").Finish();
        var animator = Place(new AnimatorData().AddState("Close", closing));
        Step();
        AssertRow(animator, "close");

        var next = new AnimatorData().AddState("Next", Clip().Scale(m_Panel, (0, 3)).Finish());
        // Here the call swaps the animator's data while its events are being told. The new clip
        // must show its scale of 3 in that very frame.
        var exchange = Clip().Scale(m_Panel, (0, 2)).Call(0, m_Screen, s => s.Exchange, next)
            .Call(0, m_Screen, s => s.Note, "late").Finish();
        animator = Place(new AnimatorData().AddState("Exchange", exchange));
        Step();
        AssertRow(animator, "exchange");
        Assert.Equal(3, Panel(animator).LocalScale.X);
    }

    [Fact]
    public void A_state_that_a_neighbour_chooses_while_it_is_switched_on_lasts()
    {
        // Screen.Enabled plays Open while the copy is being switched on; the animator must not
        // fall back to its first state, Idle, after that.
        m_Screen.Opening = "Open";
        var animator = Place(
            new AnimatorData().AddState("Idle", new AnimationClip()).AddState("Open", new AnimationClip()));
        Assert.Equal("Open", animator.CurrentState()!.Name);
    }

    /// <summary>
    /// No clip is finished or played, so the refusal has to come while it is being written.
    /// </summary>
    [Fact]
    public void A_clip_sets_only_what_can_be_set() =>
        Assert.Throws<ArgumentException>(
            () => Clip().Set(m_Draft.AddComponent<WorldLabel>(), l => l.Block.Size, (0, 3)));

    [Fact]
    public void States_follow_triggers_truth_values_and_their_own_end()
    {
        var still = new AnimationClip { Length = 0.1f };
        var animator = Place(new AnimatorData()
            .AddState("Closed", still).AddState("Opening", still).AddState("Open", still)
            .OnTrigger("open", "Opening", from: "Closed").AtEnd("Opening", "Open")
            .OnFlag("locked", true, "Closed"));
        Assert.Equal(["open", "locked"], animator.Parameters.ToArray().Select(parameter => parameter.Name));

        animator.SetTrigger("open");
        Step();
        Assert.Equal("Opening", animator.CurrentState()!.Name);
        // Opening has no way out by this trigger, so it stays set. Once Closed is played again,
        // the waiting trigger leads straight to Opening.
        animator.SetTrigger("open");
        Step(4);
        Assert.Equal("Open", animator.CurrentState()!.Name);
        animator.Play("Closed");
        Step();
        Assert.Equal("Opening", animator.CurrentState()!.Name);
        // The flag names no state to come from, so it works from Opening too.
        animator.SetFlag("locked", true);
        Step();
        Assert.Equal("Closed", animator.CurrentState()!.Name);

        ExpectError("knows nothing of close");
        animator.SetTrigger("close");
    }

    [Fact]
    public void What_a_state_does_not_move_returns_to_how_it_was_written()
    {
        var group = m_Panel.AddComponent<CanvasGroup>();
        group.Alpha = 0.8f;
        // Move adds to the written position, so 6 + 10 gives 16.
        var animator = Place(new AnimatorData()
            .AddState("Jump", Clip().Move(m_Panel, (0, new(0, 10))).Fade(m_Panel, (0, 0)).Finish(1000))
            .AddState("Rest", new AnimationClip())
            .AddState("Turn", Clip().Turn(m_Panel, (0, -90)).Finish(1000))
            .OnTrigger("turn", "Turn", blend: 500));
        Step();
        var shown = Panel(animator).GetComponent<CanvasGroup>()!;
        Assert.Equal((new Vector3(5, 16, 7), 0), (Panel(animator).LocalPosition, shown.Alpha));

        animator.SetTrigger("turn");
        // The blend takes 15 frames, and one more lets the trigger take effect. Turn does not move
        // the panel, so its position is the written one again, and -90 degrees read as 270.
        Step(15 + 1);
        Assert.Equal(new Vector3(5, 6, 7), Panel(animator).LocalPosition);
        Assert.Equal(270, Panel(animator).LocalAngles.Z, 0.01f);

        animator.Play("Jump");
        Step();
        animator.Play("Rest");
        Step();
        Assert.Equal((new Vector3(5, 6, 7), 0.8f), (Panel(animator).LocalPosition, shown.Alpha));
        Assert.Equal(0, Panel(animator).LocalAngles.Z, 0.01f);
    }

    [Fact]
    public void States_blend_and_tell_who_comes_and_who_goes()
    {
        var animator = Place(new AnimatorData()
            .AddState("Left", Clip().Turn(m_Panel, (0, -20)).Finish())
            .AddState("Right", Clip().Turn(m_Panel, (0, 20)).Finish())
            .OnTrigger("right", "Right", blend: 500));
        Step();
        animator.SetTrigger("right");
        Step();
        // Three of the blend's 15 frames are a fifth of the way from -20 to 20: -12, read as 348.
        Step(3);
        Assert.Equal(("Left", "Right"), (animator.CurrentState()!.Name, animator.NextState()!.Name));
        Assert.Equal(348, Panel(animator).LocalAngles.Z, 0.1f);
        // Right is already on its way, so the blend goes on instead of starting anew.
        animator.Play("Right", restarts: false);
        Assert.Equal("Right", animator.NextState()!.Name);
        Step(12);
        Assert.Equal("Right", animator.CurrentState()!.Name);
        Assert.Null(animator.NextState());
        AssertRow(animator, "+Left -Left +Right");
    }

    [Fact]
    public void An_object_that_was_off_begins_anew_and_a_component_goes_on()
    {
        var animator = Place(new AnimatorData()
            .AddState("Intro", Clip().Scale(m_Panel, (0, 0), (1000, 1, Ease.Linear)).Finish())
            .AddState("Idle", new AnimationClip()));
        Step(15);
        // Ten frames pass while the component is off; afterwards it goes on at 0.5, and 3 frames
        // make 0.6.
        animator.IsEnabled = false;
        Step(10);
        Assert.Equal(0.5f, Panel(animator).LocalScale.X, 0.01f);
        animator.IsEnabled = true;
        Step(3);
        Assert.Equal(0.6f, Panel(animator).LocalScale.X, 0.01f);

        // Switching the object itself off and on forgets Idle and returns to the first state.
        animator.Play("Idle");
        animator.SceneObject.IsActive = false;
        animator.SceneObject.IsActive = true;
        Assert.Equal("Intro", animator.CurrentState()!.Name);
    }

    [Fact]
    public void A_clip_moves_fields_switches_and_sprites_after_it_was_stored()
    {
        var folder = Directory.CreateTempSubdirectory("marrowick").FullName;
        var content = new ContentWriter();
        var bundle = content.Bundle("bundle_window");
        var texture = new Texture(1, 1, new PackedColour[1]);
        var sprite = new Sprite(texture, new Rect(0, 0, 1, 1), default) { Name = "flag" };
        bundle.Add("atlas", new SpriteAtlas([sprite]));
        var picture = m_Panel.AddComponent<SpriteRenderer>();
        m_Animator.Data = bundle.Add("animator", new AnimatorData().AddState("Show", Clip()
            .Set(picture, p => p.Sprite, (0, null), (100, sprite))
            .Set(picture, p => p.Colour.A, (100, 0.5f))
            .Set(m_Panel, p => p.IsActive, (0, false), (100, true))
            .Set(m_Screen, s => s.Count, (0, 1), (200, 3))
            .Call(200, m_Screen, s => s.Note, "shown").Call(200, m_Screen, s => s.Add, 5)
            .Finish()));
        bundle.Add("window", m_Draft);
        content.Save(folder);

        var window = Host.Bundles.OpenNow(Path.Combine(folder, "bundle_window"))!.Load<SceneObject>("window")!.Copy();
        // The window must live on what has been loaded, as its files are gone before the first
        // frame.
        Directory.Delete(folder, recursive: true);
        var shown = window.FindChild("panel")!.GetComponent<SpriteRenderer>()!;
        Step();
        var screen = window.GetComponent<Screen>()!;
        Assert.Equal((false, null, 1), (shown.SceneObject.IsActive, shown.Sprite, screen.Count));
        Step(5);
        Assert.Equal((true, "flag", 0.5f), (shown.SceneObject.IsActive, shown.Sprite!.Name, shown.Colour.A));
        Step(3);
        Assert.Equal(3, screen.Count);
        AssertRow(screen.GetComponent<Animator>()!, "shown 5");
    }

    /// <summary>
    /// The stored window holds a Screen, so the host has to know the assembly that declares it.
    /// </summary>
    protected override HostOptions Options() => new() { Assemblies = [typeof(Screen).Assembly] };

    private ClipDraft Clip() => new(m_Draft);

    /// <summary>Creates a copy in the scene, before its first frame.</summary>
    private Animator Place(AnimatorData data)
    {
        m_Animator.Data = data;
        return m_Draft.Copy().GetComponent<Animator>()!;
    }

    private static Transform Panel(Animator animator) => animator.SceneObject.FindChild("panel")!.Transform;

    /// <summary>Compares the records of the states and of the clips' events.</summary>
    private static void AssertRow(Animator animator, string expected)
    {
        var row = animator.GetComponent<Screen>()!.Row;
        // An expected row that begins with + is compared with the entries of states, any other, an
        // empty one too, with those of clips. Clearing drops both kinds.
        var isOfStates = expected.StartsWith('+');
        Assert.Equal(expected, string.Join(' ', row.Where(entry => entry[0] is '+' or '-' == isOfStates)));
        row.Clear();
    }

    private sealed class Screen : Component, IAnimatorListener
    {
        [Authored] internal int Count = 5;

        [Authored] internal string Opening = "";

        public List<string> Row { get; } = [];

        protected internal override void Enabled()
        {
            if (Opening.Length > 0)
                GetComponent<Animator>()!.Play(Opening);
        }

        internal void Begin() => Row.Add("begin");

        internal void Note(string what) => Row.Add(what);

        internal void Add(int number) => Row.Add($"{number}");

        internal void Close()
        {
            Row.Add("close");
            SceneObject.IsActive = false;
        }

        internal void Exchange(AnimatorData data)
        {
            Row.Add("exchange");
            GetComponent<Animator>()!.Data = data;
        }

        public void StateEntered(Animator animator, AnimatorState state, int layer) => Row.Add($"+{state}");

        public void StateLeft(Animator animator, AnimatorState state, int layer) => Row.Add($"-{state}");
    }
}
