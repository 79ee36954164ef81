/*
 * Checks which hooks a component gets, and in which order, from Created to Destroyed. A test
 * builds a tree of recorders as a draft, brings it up with Enter, runs frames with Step and
 * compares the recorded hooks with a row of text. In hangs an action on a hook, so that the tree
 * changes while the engine is still walking it. The recorders share the static Recorder.Row, and
 * AssertRow empties it, so an assertion names only what happened since the one before.
 */
namespace Marrowick.Engine.Tests;

public class LifeTests : EngineTest
{
    [Fact]
    public void A_tree_comes_up_lives_and_ends_as_one()
    {
        var a = Recorder.Draft<FrameRecorder>("a");
        var b = Recorder.Draft("b", a.SceneObject);
        Recorder.Draft("c", b.SceneObject);
        Recorder.Draft("d", a.SceneObject);
        // A draft gets no hooks, however many components it has; they begin with Enter.
        AssertRow("");

        a.SceneObject.Enter();
        AssertRow("a.Created b.Created c.Created d.Created a.Enabled b.Enabled c.Enabled d.Enabled");
        Step();
        // Started waits for the first frame and comes before Frame in it. Only a is a
        // FrameRecorder, so the others show no frame hooks.
        AssertRow("a.Started b.Started c.Started d.Started a.Frame a.LateFrame");
        b.SceneObject.IsActive = false;
        AssertRow("b.Disabled c.Disabled");
        b.SceneObject.IsActive = true;
        AssertRow("b.Enabled c.Enabled");
        // The second Enabled of b and c brings no second Started.
        Step();
        AssertRow("a.Frame a.LateFrame");
        a.SceneObject.DestroyNow();
        AssertRow("a.Disabled b.Disabled c.Disabled d.Disabled a.Destroyed b.Destroyed c.Destroyed d.Destroyed");
    }

    [Fact]
    public void Only_what_was_active_has_hooks()
    {
        var root = Recorder.Draft("root");
        var off = Recorder.Draft("off", root.SceneObject);
        off.IsEnabled = false;
        var hidden = Recorder.Draft("hidden", root.SceneObject);
        hidden.SceneObject.IsActive = false;
        var below = Recorder.Draft("below", hidden.SceneObject);

        root.SceneObject.Enter();
        Step();
        Assert.True(below.SceneObject.IsActive);
        Assert.False(below.SceneObject.IsActiveInTree);
        // A component that is switched off still gets Created, because its object is active. Below
        // an inactive object even Created waits, so hidden and below are missing here.
        AssertRow("root.Created off.Created root.Enabled root.Started");
        off.IsEnabled = true;
        Step();
        AssertRow("off.Enabled off.Started");
        off.IsEnabled = false;
        // Setting the same value again must do nothing, so the row has one Disabled. As hidden and
        // below were never created, they get no Destroyed either.
        off.IsEnabled = false;
        root.SceneObject.DestroyNow();
        AssertRow("off.Disabled root.Disabled root.Destroyed off.Destroyed");
    }

    [Fact]
    public void What_is_switched_off_in_the_first_pass_is_not_enabled()
    {
        var root = Recorder.Draft("root");
        var itself = Recorder.Draft("itself", root.SceneObject);
        itself.In("Created", () => itself.SceneObject.IsActive = false);
        var flag = Recorder.Draft("flag", root.SceneObject);
        var later = Recorder.Draft("later", root.SceneObject);
        // The assignment runs from right to left: the object of later goes off first, then the
        // component flag. The pass has not reached later yet, so later gets neither Created nor
        // Destroyed, while flag gets both.
        flag.In("Created", () => flag.IsEnabled = later.SceneObject.IsActive = false);
        var twice = Recorder.Draft("twice", root.SceneObject);
        // Off and on again within Created leaves a single Enabled, in its usual place after that
        // of root.
        twice.In("Created", () =>
        {
            twice.IsEnabled = false;
            twice.IsEnabled = true;
        });

        root.SceneObject.Enter();
        AssertRow("root.Created itself.Created flag.Created twice.Created root.Enabled twice.Enabled");
        root.SceneObject.DestroyNow();
        AssertRow("root.Disabled twice.Disabled root.Destroyed itself.Destroyed flag.Destroyed twice.Destroyed");
    }

    /// <summary>
    /// A closing hook comes only where its opening hook has run. If b destroys the tree in Created,
    /// c gets nothing at all; if a does so in Enabled, b and c get Destroyed but no Disabled.
    /// </summary>
    [Theory]
    [InlineData("a", "Created", "a.Created a.Destroyed")]
    [InlineData("b", "Created", "a.Created b.Created a.Destroyed b.Destroyed")]
    [InlineData("a", "Enabled",
        "a.Created b.Created c.Created a.Enabled a.Disabled a.Destroyed b.Destroyed c.Destroyed")]
    [InlineData("a", "Started", "a.Created b.Created c.Created a.Enabled b.Enabled c.Enabled a.Started "
        + "a.Disabled b.Disabled c.Disabled a.Destroyed b.Destroyed c.Destroyed")]
    public void A_hook_may_destroy_the_tree_that_is_coming_up(string who, string hook, string row)
    {
        var a = Recorder.Draft("a");
        var b = Recorder.Draft("b", a.SceneObject);
        Recorder.Draft("c", a.SceneObject);
        (who == "a" ? a : b).In(hook, a.SceneObject.DestroyNow);
        a.SceneObject.Enter();
        Step();
        AssertRow(row);
        // The variable still holds a reference; it is the engine's own comparison that takes a
        // destroyed component for null.
        Assert.True(a == null);
    }

    [Fact]
    public void A_hook_may_turn_the_tree_that_is_coming_up()
    {
        var a = Recorder.Draft("a");
        var b = Recorder.Draft("b", a.SceneObject);
        Recorder.Draft("c", b.SceneObject);
        var d = Recorder.Draft("d", a.SceneObject);
        // This takes d out of the tree while it is being walked, yet the pass still creates and
        // enables it.
        a.In("Created", () => d.SceneObject.SetParent(null));
        b.In("Created", () =>
        {
            b.SceneObject.IsActive = false;
            b.SceneObject.IsActive = true;
        });
        a.SceneObject.Enter();
        // Started follows the order of enabling, so b and c, which were enabled early, start
        // before a.
        Step();
        // Enabling works immediately even here: c and b are enabled before that call returns.
        AssertRow("a.Created b.Created c.Created b.Enabled c.Enabled d.Created a.Enabled d.Enabled "
            + "b.Started c.Started a.Started d.Started");
    }

    [Fact]
    public void Hooks_that_wake_each_other_without_end_are_stopped()
    {
        // The two assignments make Enabled call itself until the stack runs low. The engine must
        // report the exception, leave the component on and still give it one Started.
        ExpectErrors("InsufficientExecutionStackException");
        var o = Recorder.Draft("o");
        o.In("Enabled", () =>
        {
            o.IsEnabled = false;
            o.IsEnabled = true;
        });
        o.SceneObject.Enter();
        Assert.True(o.IsOn);
        // How often Enabled ran depends on the stack, so these entries are dropped without being
        // compared.
        Recorder.Row.Clear();
        Step();
        AssertRow("o.Started");
    }

    [Fact]
    public void A_start_that_makes_its_like_does_not_hang_the_frame()
    {
        ExpectErrors("starts others that start others");
        // Each start makes another recorder that is to start in the same frame, so Step would not
        // return without a limit.
        static void Multiply() => Recorder.Draft("o").In("Started", Multiply).SceneObject.Enter();
        Multiply();
        Step();
        // The range leaves the exact limit open: chains of a fair length must work, and they must
        // end.
        Assert.InRange(Host.Scenes.Survivors.Count, 20, 100);
    }

    [Fact]
    public void An_added_component_is_up_before_the_call_returns()
    {
        var o = SceneObject.Create("o");
        o.AddComponent<Recorder>();
        o.AddComponent(typeof(Recorder));
        AssertRow("o.Created o.Enabled o.Created o.Enabled");
        o.IsActive = false;
        AssertRow("o.Disabled o.Disabled");
        // On an inactive object nothing runs yet. Once it is active, the new component gets its
        // Created before the three of them get Enabled.
        o.AddComponent<Recorder>();
        AssertRow("");
        o.IsActive = true;
        AssertRow("o.Created o.Enabled o.Enabled o.Enabled");
    }

    [Fact]
    public void A_start_waits_for_its_turn_and_draws_others_along()
    {
        var first = Recorder.Draft("first");
        // The new object enters in the middle of the starts and still gets Started and Frame
        // within this Step.
        first.In("Started", () => Recorder.Draft<FrameRecorder>("made").SceneObject.Enter(first.SceneObject));
        var hidden = Recorder.Draft("hidden");
        first.SceneObject.Enter();
        hidden.SceneObject.Enter();
        hidden.SceneObject.IsActive = false;
        Recorder.Row.Clear();

        Step();
        AssertRow("first.Started made.Created made.Enabled made.Started made.Frame made.LateFrame");
        // It went off before its Started, which is kept until it is on again. The object made lies
        // below first and goes off with it, so it has no Frame in the last row.
        hidden.SceneObject.IsActive = true;
        first.SceneObject.IsActive = false;
        Recorder.Row.Clear();
        Step();
        AssertRow("hidden.Started");
    }

    [Fact]
    public void The_frame_pass_walks_those_who_were_there()
    {
        var a = Recorder.Draft<FrameRecorder>("a");
        var b = Recorder.Draft<FrameRecorder>("b");
        var c = Recorder.Draft<FrameRecorder>("c");
        var d = Recorder.Draft<FrameRecorder>("d");
        foreach (var one in new[] { d, a, c, b })
            one.SceneObject.Enter();
        // Although d entered first, going off costs it its place: once on again it runs after a.
        d.SceneObject.IsActive = false;
        Step();
        Recorder.Row.Clear();

        a.In("Frame", () =>
        {
            b.IsEnabled = false;
            // Destroy waits for the end of the frame, so c still gets Frame and LateFrame, while b
            // is off at once and gets neither. The object d comes on too late for this Frame pass
            // but in time for LateFrame.
            c.SceneObject.Destroy();
            d.SceneObject.IsActive = true;
            // In replaces the earlier action, so the next Step does not repeat these changes.
            a.In("Frame", () => { });
        });
        Step();
        AssertRow("a.Frame b.Disabled d.Enabled c.Frame d.Started "
            + "a.LateFrame c.LateFrame d.LateFrame c.Disabled c.Destroyed");
        Step();
        AssertRow("a.Frame d.Frame a.LateFrame d.LateFrame");
    }

    [Fact]
    public void Classes_with_a_number_run_first_or_last()
    {
        // They enter in the reverse of the expected order, so the order of entry alone cannot pass
        // the test.
        Recorder.Draft<Last>("last").SceneObject.Enter();
        Recorder.Draft<FrameRecorder>("usual").SceneObject.Enter();
        Recorder.Draft<First>("first").SceneObject.Enter();
        Step();
        // The dot in the ending keeps LateFrame entries out.
        Assert.Equal(
            "first.Frame usual.Frame last.Frame", string.Join(' ', Recorder.Row.Where(r => r.EndsWith(".Frame"))));
    }

    /// <summary>
    /// One row fits all six cases: a recorder writes its entry before it runs the action, so the
    /// hook that throws is listed too, and bad still gets its later hooks.
    /// </summary>
    [Theory]
    [InlineData("Created")]
    [InlineData("Enabled")]
    [InlineData("Started")]
    [InlineData("Frame")]
    [InlineData("Disabled")]
    [InlineData("Destroyed")]
    public void A_fault_in_one_hook_stops_no_other(string hook)
    {
        ExpectError("FrameRecorder on bad failed: System.InvalidOperationException: broken " + hook);
        var bad = Recorder.Draft<FrameRecorder>("bad");
        bad.In(hook, () => throw new InvalidOperationException("broken " + hook));
        Recorder.Draft("good", bad.SceneObject);
        bad.SceneObject.Enter();
        Step();
        bad.SceneObject.DestroyNow();
        AssertRow("bad.Created good.Created bad.Enabled good.Enabled bad.Started good.Started bad.Frame bad.LateFrame "
            + "bad.Disabled good.Disabled bad.Destroyed good.Destroyed");
    }

    /// <summary>
    /// The number belongs to the class, so the test needs classes of its own; an unmarked class
    /// runs between -1 and 1.
    /// </summary>
    [FrameOrder(-1)]
    private sealed class First : FrameRecorder;

    [FrameOrder(1)]
    private sealed class Last : FrameRecorder;
}
