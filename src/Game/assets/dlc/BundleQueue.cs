using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Every bundle is opened through here: the most urgent first, and never more than two at once.</summary>
public sealed class BundleQueue
{
    /// <summary>Single assets.</summary>
    public const int kLoadPriorityCritical = 10_000_000;

    /// <summary>Scenes.</summary>
    public const int kLoadPriorityUrgent = 7_000_000;

    public const int kLoadPriorityNormal = 5_000_000;
    public const int kLoadPriorityBackground = 1_000_000;

    private const int kMaxOpenOps = 2;

    private readonly OpenOpQueue m_OpenOpQueue;
    private readonly List<OpenOp> m_OpenOps = [];

    public BundleQueue(BundleLoader bundleLoader)
    {
        BundleLoader = bundleLoader;
        m_OpenOpQueue = new OpenOpQueue(bundleLoader.IsBundleDownloaded);
    }

    /// <summary>Hears the name of each bundle whose bytes have turned out to be there.</summary>
    public event Action<string>? OnDownloaded
    {
        add => BundleLoader.OnDownloaded += value;
        remove => BundleLoader.OnDownloaded -= value;
    }

    public event Action<string>? OnOpened
    {
        add => BundleLoader.OnLoaded += value;
        remove => BundleLoader.OnLoaded -= value;
    }

    public BundleLoader BundleLoader { get; }

    /// <param name="completedDelegate">Called within this call when there is nothing to do.</param>
    /// <param name="downloadOnly">It is enough to know that the bundle can be opened.</param>
    public void QueueForOpen(
        string bundleName, int priority, OpenCompleteDelegate? completedDelegate = null, bool downloadOnly = false)
    {
        var op = m_OpenOps.Find(running => running.BundleName == bundleName && (downloadOnly || !running.DownloadOnly));
        if (op is null && IsDone(bundleName, downloadOnly))
        {
            op = new OpenOp(bundleName, priority, downloadOnly);
            op.AddListener(completedDelegate);
            Complete(op, OpenResult.Succeeded, OpenBundleBreadcrumb.AlreadyOpen);
            return;
        }
        op ??= m_OpenOpQueue.Enqueue(bundleName, priority, downloadOnly);
        op.AddListener(completedDelegate);
    }

    /// <summary>Each tick, once it is known what bundles there are.</summary>
    public void OpenQueue()
    {
        while (m_OpenOps.Count < kMaxOpenOps && m_OpenOpQueue.Dequeue() is { } op)
        {
            if (IsDone(op.BundleName, op.DownloadOnly))
            {
                Complete(op, OpenResult.Succeeded, OpenBundleBreadcrumb.AlreadyOpen);
                continue;
            }
            m_OpenOps.Add(op);
            op.BundleOpenRequest = op.DownloadOnly
                ? BundleLoader.DownloadBundle(op.BundleName, End)
                : BundleLoader.OpenBundle(op.BundleName, End);

            void End(bool succeeded) => Complete(
                op,
                succeeded ? OpenResult.Succeeded : OpenResult.Failed,
                succeeded ? OpenBundleBreadcrumb.StreamingAssets : OpenBundleBreadcrumb.Unknown);
        }
    }

    /// <summary>With all that it needs. What is in no bundle is always there.</summary>
    public bool IsOpened(string? bundleName) =>
        string.IsNullOrEmpty(bundleName) || BundleLoader.AllDependenciesLoaded(bundleName);

    public bool IsDownloaded(string? bundleName) =>
        string.IsNullOrEmpty(bundleName) || BundleLoader.IsBundleDownloaded(bundleName);

    public bool AllDependenciesDownloaded(string? bundleName) =>
        string.IsNullOrEmpty(bundleName) || BundleLoader.AllDependenciesDownloaded(bundleName);

    public bool IsBundleQueuedForOpen(string bundleName) =>
        IsOpeningBundle(bundleName) || m_OpenOpQueue.ContainsName(bundleName);

    public bool IsOpeningBundle(string bundleName) => m_OpenOps.Exists(running => running.BundleName == bundleName);

    /// <summary>Null when it is not open.</summary>
    public Bundle? Get(string bundleName) => Runtime.Bundles.Find(bundleName);

    /// <summary>False also when the bundle is not open.</summary>
    public bool Contains(AssetPath assetPath) =>
        assetPath is { HasBundle: true, IsValid: true } && Get(assetPath.bundle!)?.Contains(assetPath.name!) == true;

    /// <summary>
    /// Whoever else uses the bundle. Those who wait for it while it is being opened hear that they wait in vain.
    /// </summary>
    public void ForceClose(string bundleName, bool unloadAllAssets)
    {
        foreach (var op in m_OpenOps.FindAll(running => running.BundleName == bundleName))
        {
            op.BundleOpenRequest?.Abort();
            Complete(op, OpenResult.Failed, OpenBundleBreadcrumb.OpenAborted);
        }
        if (BundleLoader.GetBundleHandle(bundleName) is { CurrentState: BundleState.Loaded } handle)
            handle.Close(unloadAllAssets);
    }

    public List<string> GetBundlesReferencedByOpenBundleOutsideSet(IReadOnlyCollection<string> bundleNames) =>
        BundleLoader.GetBundlesReferencedByOpenBundleOutsideSet(bundleNames);

    private bool IsDone(string bundleName, bool downloadOnly) =>
        downloadOnly ? AllDependenciesDownloaded(bundleName) : IsOpened(bundleName);

    private void Complete(OpenOp op, OpenResult result, OpenBundleBreadcrumb breadcrumb)
    {
        m_OpenOps.Remove(op);
        op.Publish(result, breadcrumb, () => IsDone(op.BundleName, op.DownloadOnly));
    }
}
