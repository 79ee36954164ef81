namespace Marrowick.Engine;

/// <summary>Distributes long work, such as building content, among the thread pool.</summary>
public static class ParallelWork
{
    /// <summary>
    /// Starts all work at once and returns the results in order. Rethrows the first exception unwrapped. Nested calls
    /// cannot exhaust the pool: a waiting thread runs the work that no other has started.
    /// </summary>
    public static IEnumerable<TResult> Run<T, TResult>(IEnumerable<T> all, Func<T, TResult> work) =>
        all.Select(one => Task.Run(() => work(one))).ToArray().Select(static task => task.GetAwaiter().GetResult());
}
