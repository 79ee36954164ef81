/*
 * Checks when DelayedCallbackExecutor runs its callbacks and in which order. Callbacks are added
 * with a delay in seconds, Step lets frames pass, and m_Row shows what ran.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class DelayedCallbackExecutorTests : GameTest
{
    private readonly List<string> m_Row = [];

    private static DelayedCallbackExecutor Executor => DelayedCallbackExecutor.Instance;

    [Fact]
    public void Callbacks_of_one_frame_run_together_and_the_last_one_first()
    {
        Step();
        foreach (var name in (string[])["a", "b", "c"])
            Executor.Add(() => m_Row.Add(name), 0.1f);
        // The delay goes by real time: with the game's time stopped, 0.1 seconds still end after
        // three frames.
        Runtime.Clock.TimeScale = 0;
        Step(2);
        Assert.Empty(m_Row);
        Step();
        Assert.Equal(["c", "b", "a"], m_Row);
    }

    [Fact]
    public void A_callback_never_runs_in_the_frame_that_added_it()
    {
        Executor.Add(() =>
        {
            m_Row.Add("outer");
            Executor.Add(() => m_Row.Add("inner"));
        });
        // Select is lazy, so the comparison itself drives the frames. The row stays empty after
        // the first, gets "outer" in the second and "inner" in the third.
        Assert.Equal([0, 1, 2], Enumerable.Range(0, 3).Select(_ =>
        {
            Step();
            return m_Row.Count;
        }));
    }

    [Fact]
    public void A_cancelled_callback_never_runs_whoever_cancels_it()
    {
        var victim = Executor.Add(() => m_Row.Add("victim"), 0.1f);
        Executor.Add(() => throw new InvalidOperationException("bad callback"), 0.1f);
        // The last one added runs first, so this cancels the victim in the very frame in which it
        // is due. The failing callback runs between the two and must not stop the frame either.
        Executor.Add(() => Executor.Cancel(victim), 0.1f);
        Executor.Cancel(Executor.Add(() => m_Row.Add("waiting")));
        var disabled = Executor.Add(() => m_Row.Add("disabled"));
        disabled.enabled = false;
        ExpectError("bad callback");
        Step(6);
        Assert.Empty(m_Row);
    }

    [Fact]
    public void Other_threads_hand_their_results_to_the_main_thread()
    {
        // Fetched on the main thread, so that the worker only adds to it and does not look up the
        // singleton itself.
        var executor = Executor;
        var ranOn = 0;
        var worker = new Thread(() => executor.Add(() => ranOn = Environment.CurrentManagedThreadId));
        worker.Start();
        worker.Join();
        Step(2);
        Assert.Equal(Environment.CurrentManagedThreadId, ranOn);
    }
}
