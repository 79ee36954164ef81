/*
 * Checks calls by method name after a delay: their order, cancelling, errors and the end of their
 * component. Callee's methods add their own names to the shared row, so AssertRow shows which
 * calls ran in the frames since the last check. Frames last 1/30 s of simulated time.
 */
namespace Marrowick.Engine.Tests;

public class DelayedCallTests : EngineTest
{
    [Fact]
    public void Calls_come_in_time_and_outlast_inactivity_but_not_the_component()
    {
        var o = SceneObject.Create("o").AddComponent<Callee>();
        var gone = SceneObject.Create("gone").AddComponent<Callee>();
        // Ordered later first, to show that due time decides and not the order of asking: 0.05 s
        // is reached in the second frame, 0.1 s in the third.
        o.CallLater(nameof(Callee.Second), 0.1f);
        o.CallLater(nameof(Callee.First), 0.05f);
        o.CallAgain();
        o.CallLater(nameof(Callee.Dropped), 0);
        o.CancelCalls(nameof(Callee.Dropped));
        gone.CallLater(nameof(Callee.First), 0);
        gone.DestroyNow();
        // An inactive object still gets its calls; the destroyed one above loses them.
        o.SceneObject.IsActive = false;
        AssertRow("");
        Step();
        AssertRow("Again");
        Step();
        AssertRow("Again First");
        o.CancelCalls("Again");
        Step();
        AssertRow("Second");
    }

    [Fact]
    public void A_call_may_end_the_target_of_the_next()
    {
        var first = SceneObject.Create("first").AddComponent<Callee>();
        var second = SceneObject.Create("second").AddComponent<Callee>();
        first.Victim = second;
        first.CallLater(nameof(Callee.EndVictim), 0);
        // Both calls are due in the same frame, so the second must be dropped although it was
        // already due when the first destroyed its component.
        second.CallLater(nameof(Callee.First), 0);
        Step(2);
        AssertRow("EndVictim");
    }

    [Fact]
    public void Bad_calls_are_logged()
    {
        // Neither failure reaches the caller as an exception. Dispose of the base class looks for
        // both texts, and the row shows that the call after them still ran.
        ExpectError("Callee on o has no method Missing without arguments");
        ExpectError("Callee on o: Broken failed: System.InvalidOperationException");
        var o = SceneObject.Create("o").AddComponent<Callee>();
        o.CallLater("Missing", 0);
        o.CallLater(nameof(Callee.Broken), 0);
        o.CallLater(nameof(Callee.First), 0);
        Step();
        AssertRow("First");
    }

    private sealed class Callee : Component
    {
        public Component? Victim { get; set; }

        public void First() => Recorder.Row.Add("First");

        public void Second() => Recorder.Row.Add("Second");

        public void CallAgain() => CallLater(nameof(Again), 0);

        private void Again()
        {
            Recorder.Row.Add("Again");
            // Asks for itself again while it runs. With a delay of 0 the new call still waits for
            // the next frame, otherwise this would never end.
            CallAgain();
        }

        public void EndVictim()
        {
            Recorder.Row.Add("EndVictim");
            Victim!.DestroyNow();
        }

        public void Dropped() => Recorder.Row.Add("Dropped");

        public void Broken() => throw new InvalidOperationException();
    }
}
