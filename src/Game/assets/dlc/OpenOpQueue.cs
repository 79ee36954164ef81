namespace Marrowick.Game;

/// <summary>Bundles that wait to be opened, each once.</summary>
public sealed class OpenOpQueue
{
    private readonly List<OpenOp> m_QueuedOps = new(256);
    private int m_RequestOrder;

    public int Count => m_QueuedOps.Count;

    /// <summary>These go before all others. None: there are no such.</summary>
    public Predicate<string>? BundleNameIsCritical { get; set; }

    /// <summary>One that waits already is used for both. <see cref="PrioritizeBundles"/> finds it its place.</summary>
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

    /// <summary>Ignores one that waits already, or has no name.</summary>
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

    /// <summary>Null when nobody waits.</summary>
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
