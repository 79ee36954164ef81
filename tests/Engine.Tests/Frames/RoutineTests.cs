/*
 * Checks when routines go on, what ends them and how their faults are kept apart. Most tests start
 * Steps on m_Owner, which adds a numbered entry before each wait and after the last, so the row
 * shows how far a routine got in each frame. StartRoutine runs the first stretch at once, and Step
 * resumes what is due. Frames last 1/30 s of simulated time.
 */
namespace Marrowick.Engine.Tests;

public class RoutineTests : EngineTest
{
    /// <summary>
    /// Drafted before the base constructor has made the host, as initialisers run first; entering
    /// the scene is left to the constructor body.
    /// </summary>
    private readonly Recorder m_Owner = Recorder.Draft("owner");

    public RoutineTests()
    {
        m_Owner.SceneObject.Enter();
        Step();
        Recorder.Row.Clear();
    }

    [Fact]
    public void Each_wait_ends_in_its_frame()
    {
        var isReady = false;
        var inner = m_Owner.StartRoutine(Steps("inner", Wait.Seconds(0.1f)));
        m_Owner.StartRoutine(Steps("outer", Wait.For(inner), Wait.NextFrame));
        m_Owner.StartRoutine(Steps("real", Wait.RealSeconds(0.1f)));
        m_Owner.StartRoutine(Steps("zero", Wait.Seconds(0)));
        m_Owner.StartRoutine(Steps("until", Wait.Until(() => isReady)));
        m_Owner.StartRoutine(Steps("end", Wait.FrameEnd, Wait.FrameEnd));
        // The first stretches have run inside StartRoutine, before any frame.
        AssertRow("inner0 outer0 real0 zero0 until0 end0");
        Step();
        AssertRow("zero1 end1");
        isReady = true;
        // From here game time gains 1/60 s per frame and real time still 1/30 s. The real wait
        // ends in the third frame; the game wait has 0.067 s by then and needs two more.
        Host.Clock.TimeScale = 0.5f;
        Step();
        AssertRow("until1 end2");
        Step();
        AssertRow("real1");
        Step(2);
        // The waiting routine goes on in the very frame in which the inner one ends.
        AssertRow("inner1 outer1");
        Assert.True(inner.IsDone);
        Step();
        AssertRow("outer2");
    }

    [Fact]
    public void A_wait_counts_from_the_moment_it_is_yielded()
    {
        // One wait is used three times: it holds a length and not a moment, so each use lasts
        // three frames, with r1 in the third and r2 in the sixth.
        var pause = Wait.Seconds(0.1f);
        m_Owner.StartRoutine(Steps("r", pause, pause, pause));
        Step(5);
        AssertRow("r0 r1");
        Step();
        AssertRow("r2");
    }

    [Fact]
    public void A_routine_that_begins_in_a_frame_rests_until_the_next()
    {
        var early = Recorder.Draft<FrameRecorder>("early");
        early.In("Frame", () =>
        {
            // Replaces this action, so that the next frame starts no second routine.
            early.In("Frame", () => { });
            early.StartRoutine(Steps("r", Wait.NextFrame));
        });
        early.SceneObject.Enter();
        Step();
        // The last entry is early.LateFrame. Had the routine gone on in the frame that started it,
        // r1 would stand here, as routines are resumed between Frame and LateFrame.
        Assert.Equal("r0", Recorder.Row[^2]);
        Recorder.Row.Clear();
        Step();
        AssertRow("early.Frame r1 early.LateFrame");
    }

    [Fact]
    public void A_wait_for_the_outer_ends_with_the_inner_in_the_same_frame()
    {
        m_Owner.StartRoutine(Outer());
        Step(3);
        AssertRow("begin inner0 inner1 end");

        IEnumerator<Wait> Outer()
        {
            Recorder.Row.Add("begin");
            yield return Wait.NextFrame;
            // Started in the midst of the outer routine's own stretch: inner0 comes in the first
            // step and inner1 in the second.
            yield return Wait.For(m_Owner.StartRoutine(Steps("inner", Wait.NextFrame)));
            Recorder.Row.Add("end");
        }
    }

    [Fact]
    public void All_that_wait_for_one_routine_go_on_with_its_end()
    {
        Routine? awaited = null;
        // Both are started before the routine they wait for, and read the variable only after
        // their first wait, when it has been set.
        var first = m_Owner.StartRoutine(Following());
        var second = m_Owner.StartRoutine(Following());
        awaited = m_Owner.StartRoutine(Steps("awaited", Wait.Seconds(0.1f)));

        while (!awaited.IsDone)
            Step();

        // No further step is run, so both must have ended in the same frame as the awaited
        // routine.
        Assert.Equal((true, true), (first.IsDone, second.IsDone));

        IEnumerator<Wait> Following()
        {
            yield return Wait.NextFrame;
            yield return Wait.For(awaited!);
        }
    }

    /// <summary>
    /// Switching off the object or its parent, destroying and stopping end a routine. Disabling
    /// just the component does not.
    /// </summary>
    [Theory]
    [InlineData("hide", true)]
    [InlineData("hide parent", true)]
    [InlineData("destroy", true)]
    [InlineData("destroy component", true)]
    [InlineData("stop", true)]
    [InlineData("stop all", true)]
    [InlineData("disable", false)]
    public void A_routine_ends_with_the_activity_of_its_object(string event_, bool ends)
    {
        var parent = SceneObject.Create("parent");
        m_Owner.SceneObject.SetParent(parent);
        var routine = m_Owner.StartRoutine(Steps("r", Wait.NextFrame));
        Action act = event_ switch
        {
            "hide" => () => m_Owner.SceneObject.IsActive = false,
            "hide parent" => () => parent.IsActive = false,
            "destroy" => m_Owner.SceneObject.DestroyNow,
            "destroy component" => m_Owner.DestroyNow,
            "stop" => routine.Stop,
            "stop all" => m_Owner.StopRoutines,
            _ => () => m_Owner.IsEnabled = false,
        };
        act();
        Assert.Equal(ends, routine.IsDone);
        // The entry comes from the finally block of Steps, so a routine that is ended must also be
        // disposed of, at once and not in the next frame.
        Assert.Equal(ends, Recorder.Row.Remove("r cut off"));
        // Makes the object active again, to show that an ended routine does not come back to life.
        if (event_.StartsWith("hide"))
            parent.IsActive = m_Owner.SceneObject.IsActive = true;
        Step();
        Assert.Equal(!ends, Recorder.Row.Contains("r1"));
    }

    [Fact]
    public void A_routine_may_end_itself_in_its_first_stretch()
    {
        // The object is switched off while StartRoutine is still running the first stretch, so the
        // routine must be done when it is returned and must not be resumed later.
        Assert.True(m_Owner.StartRoutine(Hide()).IsDone);
        m_Owner.SceneObject.IsActive = true;
        Recorder.Row.Clear();
        Step(2);
        AssertRow("");

        IEnumerator<Wait> Hide()
        {
            m_Owner.SceneObject.IsActive = false;
            yield return Wait.NextFrame;
            Recorder.Row.Add("too late");
        }
    }

    [Fact]
    public void A_fault_ends_one_routine_only()
    {
        ExpectError("Recorder on owner: a routine failed and ends: System.InvalidOperationException: step");
        ExpectError("Recorder on owner: a routine failed and ends: System.InvalidOperationException: condition");
        ExpectError("cannot start a routine: its object is not active");
        m_Owner.StartRoutine(Broken());
        // Here the condition throws and not the routine's own code, so the routine is still held
        // at its yield and has to be cut off.
        m_Owner.StartRoutine(Steps("c", Wait.Until(() => throw new InvalidOperationException("condition"))));
        m_Owner.StartRoutine(Steps("good", Wait.NextFrame));
        Step();
        AssertRow("c0 good0 c cut off good1");
        m_Owner.SceneObject.IsActive = false;
        // Starting on an inactive object logs an error and returns a routine that is already done,
        // so callers can still ask it.
        Assert.True(m_Owner.StartRoutine(Steps("never")).IsDone);

        static IEnumerator<Wait> Broken()
        {
            yield return Wait.NextFrame;
            throw new InvalidOperationException("step");
        }
    }

    private static IEnumerator<Wait> Steps(string name, params Wait[] waits)
    {
        // Stays true if the iterator is disposed of while it rests at a yield, as the finally
        // block then runs without the last lines of the try block.
        var isCutOff = true;
        try
        {
            for (var i = 0; i < waits.Length; i++)
            {
                Recorder.Row.Add(name + i);
                yield return waits[i];
            }
            Recorder.Row.Add(name + waits.Length);
            isCutOff = false;
        }
        finally
        {
            if (isCutOff)
                Recorder.Row.Add(name + " cut off");
        }
    }
}
