namespace Marrowick.Game;

/// <summary>Bundles that wait to be opened, each once.</summary>
/// <param name="isCritical">These go before all others.</param>
public sealed class OpenOpQueue(Func<string, bool> isCritical)
{
    private readonly List<OpenOp> m_QueuedOps = [];

    public int Count => m_QueuedOps.Count;

    /// <summary>One that waits already is used for both.</summary>
    public OpenOp Enqueue(string bundleName, int priority, bool downloadOnly)
    {
        var op = m_QueuedOps.Find(waiting => waiting.BundleName == bundleName);
        if (op is null)
            m_QueuedOps.Add(op = new OpenOp(bundleName, priority, downloadOnly));
        else
            op.Merge(priority, downloadOnly);
        return op;
    }

    public bool ContainsName(string bundleName) => m_QueuedOps.Exists(waiting => waiting.BundleName == bundleName);

    /// <summary>Among equals the one that has waited longest; null when nobody waits.</summary>
    public OpenOp? Dequeue()
    {
        var next = m_QueuedOps.MaxBy(waiting => (isCritical(waiting.BundleName), waiting.Priority));
        if (next is not null)
            m_QueuedOps.Remove(next);
        return next;
    }
}
