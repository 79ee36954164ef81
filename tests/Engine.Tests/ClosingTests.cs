/*
 * Checks the order in which the engine shuts down and that its own hooks cannot restart or end it
 * midway. Recorder components write each hook they receive into the shared Recorder.Row, and
 * AssertRow compares that row and empties it for the next check.
 */
namespace Marrowick.Engine.Tests;

public class ClosingTests : EngineTest
{
    [Fact]
    public void The_game_closes_from_the_top_down_and_nothing_comes_up_any_more()
    {
        Load(Recorder.Scene("base"));
        Load(Recorder.Scene("modal"), SceneLoadMode.Additive);
        var service = Recorder.Draft("service");
        // A survivor belongs to neither scene and has to outlast both.
        service.SceneObject.Enter();
        Host.Scenes.MakeSurvivor(service.SceneObject);
        service.In("Disabled", () => Recorder.Draft("revived").SceneObject.Enter());
        // The listener after this one must still run, which the entry "save" proves.
        Host.Quitting += () => throw new InvalidOperationException("one bad listener");
        Host.Quitting += () =>
        {
            Recorder.Row.Add("save");
            Recorder.Draft("late").SceneObject.Enter();
        };
        Host.Closing += () =>
        {
            Recorder.Row.Add("services");
            SceneObject.Create("new").AddComponent<Recorder>();
            service.SceneObject.AddComponent<Recorder>();
        };
        ExpectError("one bad listener");
        Recorder.Row.Clear();

        Runtime.Quit();
        // Quit is a request: nothing happens until the next step.
        AssertRow("");
        Step();
        // An object entered during Quitting still comes up and goes down with the base scene.
        // Those added during Closing or later, such as "new" and "revived", leave no entry.
        AssertRow("base.Quitting modal.Quitting service.Quitting save late.Created late.Enabled services "
            + "modal.Disabled modal.Destroyed base.Disabled late.Disabled base.Destroyed late.Destroyed "
            + "service.Disabled service.Destroyed");
        Assert.True(Host.HasEnded);
        Step();
        AssertRow("");
    }

    [Fact]
    public void A_hook_cannot_step_or_end_the_engine_under_itself()
    {
        var bold = Recorder.Draft<FrameRecorder>("bold");
        bold.In("Frame", Host.Dispose).In("LateFrame", Host.Step);
        bold.SceneObject.Enter();
        // One error for each refused call: Dispose in Frame, then Step in LateFrame.
        ExpectError("in the middle of a step");
        ExpectError("in the middle of a step");
        Step();
        Assert.False(Host.HasEnded);
    }
}
