namespace Marrowick.Game;

/// <summary>Queue of bundles to open, without duplicates.</summary>
public sealed class OpenOpQueue
{
    private readonly List<OpenOp> m_QueuedOps = new(256);
    private int m_RequestOrder;

    public int Count => m_QueuedOps.Count;

    /// <summary>Selects bundles that take precedence over all others. Null for none.</summary>
    public Predicate<string>? BundleNameIsCritical { get; set; }

    /// <summary>
    /// Merges with an existing request for the same bundle. Call <see cref="PrioritizeBundles"/> afterwards to sort.
    /// </summary>
    public OpenOp Enqueue(string bundleName, int priority, bool downloadOnly)
    {
        if (m_QueuedOps.Find(waiting => waiting.bundleName == bundleName) is { } known)
        {
            known.priority = Math.Max(known.priority, priority);
            known.downloadOnly &= downloadOnly;
            return known;
        }
        var op = new OpenOp(bundleName, priority, downloadOnly);
        Enqueue(op);
        return op;
    }

    /// <summary>Ignores duplicates and requests without a name.</summary>
    public void Enqueue(OpenOp openOp)
    {
        if (string.IsNullOrEmpty(openOp.bundleName) || ContainsName(openOp.bundleName))
            return;
        openOp.requestOrder = m_RequestOrder++;
        m_QueuedOps.Add(openOp);
    }

    public void Enqueue(IEnumerable<string> bundleNames, int priority, bool downloadOnly)
    {
        foreach (var name in bundleNames)
            Enqueue(name, priority, downloadOnly);
    }

    public bool ContainsName(string bundleName) => m_QueuedOps.Exists(waiting => waiting.bundleName == bundleName);

    public OpenOp? Peek() => m_QueuedOps.FirstOrDefault();

    /// <summary>Returns null when the queue is empty.</summary>
    public OpenOp? Dequeue()
    {
        var next = Peek();
        if (next is not null)
            m_QueuedOps.RemoveAt(0);
        return next;
    }

    public void PrioritizeBundles()
    {
        foreach (var op in m_QueuedOps)
            op.critical = BundleNameIsCritical?.Invoke(op.bundleName) == true;
        m_QueuedOps.Sort();
    }
}
