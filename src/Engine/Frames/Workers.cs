using System.Collections.Concurrent;

namespace Marrowick.Engine;

/// <summary>Work beside the main thread, and the way back to it: results arrive at the start of a frame.</summary>
public sealed class Workers
{
    private readonly ConcurrentQueue<Action> m_Deliveries = new();
    private readonly Queue<Action> m_Inline = new();
    private readonly bool m_IsDriven;

    internal Workers(bool isDriven) => m_IsDriven = isDriven;

    /// <summary>From any thread: the action runs on the main thread at the start of a later frame.</summary>
    public void PostToMain(Action action) => m_Deliveries.Enqueue(action);

    /// <summary>
    /// Runs work elsewhere and delivers its result, or its fault, on the main thread in a later frame.
    /// </summary>
    /// <remarks>On a driven clock the work runs at that moment itself, so that equal runs stay equal.</remarks>
    public void Run<T>(Func<T> work, Action<T> deliver, Action<Exception> fail)
    {
        if (m_IsDriven)
            m_Inline.Enqueue(() => Attempt(work, deliver, fail)());
        else
            Task.Run(() => PostToMain(Attempt(work, deliver, fail)));
    }

    /// <summary>The same for work that mostly waits, for a disk or a server. It holds no thread meanwhile.</summary>
    /// <remarks>On a driven clock the next frame waits for its end.</remarks>
    public void Await<T>(Func<Task<T>> work, Action<T> deliver, Action<Exception> fail)
    {
        if (m_IsDriven)
            Run(() => Task.Run(work).GetAwaiter().GetResult(), deliver, fail);
        else
            Task.Run(async () => PostToMain(await AttemptAsync(work, deliver, fail)));
    }

    /// <summary>Delivers what had arrived when the frame began.</summary>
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
