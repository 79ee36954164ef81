namespace Marrowick.Engine.Tests;

public class DelayedCallTests : EngineTest
{
    [Fact]
    public void CallsComeInTimeAndOutlastInactivityButNotTheComponent()
    {
        var o = SceneObject.Create("o").AddComponent<Callee>();
        var gone = SceneObject.Create("gone").AddComponent<Callee>();
        o.CallLater(nameof(Callee.Second), 0.1f);
        o.CallLater(nameof(Callee.First), 0.05f);
        o.CallAgain();
        o.CallLater(nameof(Callee.Dropped), 0);
        o.CancelCalls(nameof(Callee.Dropped));
        gone.CallLater(nameof(Callee.First), 0);
        gone.DestroyNow();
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
    public void BadCallsAreLogged()
    {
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
        public void First() => Recorder.Row.Add("First");

        public void Second() => Recorder.Row.Add("Second");

        public void CallAgain() => CallLater(nameof(Again), 0);

        private void Again()
        {
            Recorder.Row.Add("Again");
            CallAgain();
        }

        public void Dropped() => Recorder.Row.Add("Dropped");

        public void Broken() => throw new InvalidOperationException();
    }
}
