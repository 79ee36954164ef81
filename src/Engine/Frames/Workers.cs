using System.Collections.Concurrent;

namespace Marrowick.Engine;

/// <summary>Runs work on other threads and returns the results to the main thread, at the start of a frame.</summary>
public sealed class Workers
{
    private readonly ConcurrentQueue<Action> m_Deliveries = new();
    private readonly Queue<Action> m_Inline = new();
    private readonly bool m_IsDriven;

    internal Workers(bool isDriven) => m_IsDriven = isDriven;

    /// <summary>
    /// Runs the action on the main thread at the start of a later frame. Can be called from any thread.
    /// </summary>
    public void PostToMain(Action action) => m_Deliveries.Enqueue(action);

    /// <summary>
    /// Runs work on another thread, and passes its result or exception to the main thread in a later frame.
    /// </summary>
    /// <remarks>
    /// With driven time the work runs on the main thread when its result is due, so that test runs are repeatable.
    /// </remarks>
    public void Run<T>(Func<T> work, Action<T> deliver, Action<Exception> fail)
    {
        if (m_IsDriven)
            m_Inline.Enqueue(() => Attempt(work, deliver, fail)());
        else
            Task.Run(() => PostToMain(Attempt(work, deliver, fail)));
    }

    /// <summary>
    /// Like <see cref="Run"/>, for asynchronous work such as disk or network access, which blocks no thread.
    /// </summary>
    /// <remarks>With driven time the next frame waits for the result.</remarks>
    public void Await<T>(Func<Task<T>> work, Action<T> deliver, Action<Exception> fail)
    {
        if (m_IsDriven)
            Run(() => Task.Run(work).GetAwaiter().GetResult(), deliver, fail);
        else
            Task.Run(async () => PostToMain(await AttemptAsync(work, deliver, fail)));
    }

    /// <summary>Delivers the results that had arrived when the frame began.</summary>
    internal void Deliver()
    {
        for (var count = m_Inline.Count; count > 0; count--)
            Guard.Raise(m_Inline.Dequeue());
        for (var count = m_Deliveries.Count; count > 0 && m_Deliveries.TryDequeue(out var action); count--)
            Guard.Raise(action);
    }

    private static Action Attempt<T>(Func<T> work, Action<T> deliver, Action<Exception> fail)
    {
        try
        {
            var result = work();
            return () => deliver(result);
        }
        catch (Exception fault)
        {
            return () => fail(fault);
        }
    }

    private static async Task<Action> AttemptAsync<T>(Func<Task<T>> work, Action<T> deliver, Action<Exception> fail)
    {
        try
        {
            var result = await work();
            return () => deliver(result);
        }
        catch (Exception fault)
        {
            return () => fail(fault);
        }
    }
}
