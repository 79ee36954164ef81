/*
 * Checks that results, faults and posted actions from the workers wait until a later Step and are
 * then delivered on the thread that runs the frames, even when one delivery throws.
 */
namespace Marrowick.Engine.Tests;

public class WorkersTests : EngineTest
{
    [Fact]
    public void Results_arrive_in_a_later_frame_on_the_main_thread()
    {
        ExpectError("failed: System.InvalidOperationException: in the delivery");
        var main = Environment.CurrentManagedThreadId;
        Host.Workers.Run(() => 4, n => Recorder.Row.Add($"result {n}"), fault => throw fault);
        Host.Workers.Run<int>(
            () => throw new FormatException(), _ => { }, fault => Recorder.Row.Add(fault.GetType().Name));
        Host.Workers.Run(() => 0, _ => throw new InvalidOperationException("in the delivery"), _ => { });
        var thread = new Thread(() => Host.Workers.PostToMain(() =>
        {
            Recorder.Row.Add($"posted {main == Environment.CurrentManagedThreadId}");
            // Posted while deliveries are running, it waits for the next Step, so an action that
            // keeps posting cannot hold up a frame.
            Host.Workers.PostToMain(() => Recorder.Row.Add("again"));
        }));
        thread.Start();
        thread.Join();
        AssertRow("");
        Step();
        AssertRow("result 4 FormatException posted True");
        Step();
        AssertRow("again");
    }
}
