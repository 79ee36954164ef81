/*
 * Pins down the order of stages within a single frame. The test first loads a scene, then queues
 * one piece of work for each stage: a delivery, window and key events, a scene load, a routine, a
 * delayed call and a destruction. One Step then writes the whole sequence into the shared row,
 * where Screen adds the moment of the picture.
 */
namespace Marrowick.Engine.Tests;

public class FrameStagesTests : EngineTest
{
    [Fact]
    public void A_frame_goes_through_its_stages_in_order()
    {
        var first = Recorder.Draft<Stages>("first");
        var doomed = Recorder.Draft("doomed");
        Load(new TestScene("base", () => [first.SceneObject, doomed.SceneObject]));
        // Runs within first's Frame: the destruction must wait until after LateFrame, while the
        // object entered here is created at once and started before LateFrame.
        first.In("Frame", () =>
        {
            doomed.SceneObject.Destroy();
            Recorder.Draft("late").SceneObject.Enter();
        });
        // Runs up to its first yield right here, so the frame under test resumes it after
        // NextFrame.
        first.StartRoutine(WaitTwice());
        first.CallLater(nameof(Stages.Call), 0);
        // The key state shows the order: deliveries run before the frame's input is taken in,
        // scene loads after it.
        Host.Scenes.SceneLoaded += (_, _) => Recorder.Row.Add($"loaded,key={Host.Input.WentDown(Key.Left)}");
        Host.Scenes.Load(
            new TestScene("modal", () => [Recorder.Draft<Stages>("new").SceneObject]), SceneLoadMode.Additive);
        Host.Workers.PostToMain(() => Recorder.Row.Add($"delivery,key={Host.Input.WentDown(Key.Left)}"));
        Host.Send(new PlatformEvent(PlatformEventKind.Minimised));
        Host.Send(new PlatformEvent(PlatformEventKind.Restored));
        Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: Key.Left));
        Recorder.Row.Clear();

        Step();
        // Two rounds of physics fit here: loading took one frame of 1/30 s and one step of 0.02 s,
        // and the remainder plus this frame gives 0.047 s. The wait for the frame's end comes
        // after the picture.
        AssertRow("delivery,key=False first.Paused doomed.Paused first.Resumed doomed.Resumed "
            + "new.Created new.Enabled loaded,key=True new.Started "
            + "first.PhysicsStep new.PhysicsStep first.PhysicsStep new.PhysicsStep "
            + "first.Frame late.Created late.Enabled new.Frame routine call "
            + "late.Started first.LateFrame new.LateFrame doomed.Disabled doomed.Destroyed picture frame-end");
    }

    protected override HostOptions Options() => new() { Window = new Screen() };

    private static IEnumerator<Wait> WaitTwice()
    {
        yield return Wait.NextFrame;
        Recorder.Row.Add("routine");
        yield return Wait.FrameEnd;
        Recorder.Row.Add("frame-end");
    }

    private sealed class Stages : FrameRecorder
    {
        public void Call() => Recorder.Row.Add("call");

        protected internal override void PhysicsStep() => Note(nameof(PhysicsStep));
    }

    private sealed class Screen : IWindow
    {
        public (int Width, int Height) Size => (16, 10);

        public IGraphics Graphics { get; } = new SilentGraphics();

        public bool TakesText { get; set; }

        public void TakeEvents(Action<PlatformEvent> take) { }

        public void Present() => Recorder.Row.Add("picture");

        public void Dispose() { }
    }
}
