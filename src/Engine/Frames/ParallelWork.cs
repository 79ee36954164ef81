namespace Marrowick.Engine;

/// <summary>Splits long work, such as making content, among the threads of the pool.</summary>
public static class ParallelWork
{
    /// <summary>
    /// Begins all at once, and gives each result in its turn. The first fault is thrown as it is. Inside of such work it
    /// may be called again: a waiting thread does itself what no other has begun, so the pool never runs out of them.
    /// </summary>
    public static IEnumerable<TResult> Run<T, TResult>(IEnumerable<T> all, Func<T, TResult> work) =>
        all.Select(one => Task.Run(() => work(one))).ToArray().Select(static task => task.GetAwaiter().GetResult());
}
