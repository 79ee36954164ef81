using Marrowick.Engine;
using Pellidor;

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

    private readonly ManifestLoader m_ManifestLoader;
    private readonly OpenOpQueue m_OpenOpQueue = new();
    private readonly List<OpenOp> m_OpenOps = [];
    private readonly BundleCompletePublisher m_CompletePublisher = new();

    /// <summary>Those who only need the bundle to be here.</summary>
    private readonly BundleCompletePublisher m_DownloadPublisher = new();

    private Predicate<string>? m_IsDownloadedFilter;

    public BundleQueue(DLCController dlcController)
    {
        m_ManifestLoader = dlcController.ManifestLoader;
        BundleLoader = dlcController.PellidorDLCSystems.BundleLoader;
        BundleLoader.AssetBundleHandle.ProtectedInvoker = InvokeUtils.ProtectedInvoke;
        ContainsPredicate = Contains;
        m_OpenOpQueue.BundleNameIsCritical = IsDownloaded;
    }

    /// <summary>Hears the name of each bundle that is closed for good.</summary>
    public event Action<string>? OnClosed;

    /// <summary>Hears the name of each bundle that has come, or has turned out to be here.</summary>
    public event Action<string>? OnDownloaded
    {
        add
        {
            BundleLoader.AssetBundleHandle.OnDownloaded -= value;
            BundleLoader.AssetBundleHandle.OnDownloaded += value;
        }
        remove => BundleLoader.AssetBundleHandle.OnDownloaded -= value;
    }

    public event Action<string>? OnOpened
    {
        add
        {
            BundleLoader.AssetBundleHandle.OnLoaded -= value;
            BundleLoader.AssetBundleHandle.OnLoaded += value;
        }
        remove => BundleLoader.AssetBundleHandle.OnLoaded -= value;
    }

    public BundleLoader BundleLoader { get; }

    /// <summary><see cref="Contains(AssetPath)"/>, for those who choose among assets.</summary>
    public Predicate<AssetPath> ContainsPredicate { get; }

    public Predicate<string> IsDownloadedFilter => m_IsDownloadedFilter ??= IsDownloaded;

    /// <param name="completedDelegate">Called within this call when there is nothing to do.</param>
    /// <param name="downloadOnly">It is enough that the bundle is here.</param>
    public void QueueForOpen(
        string bundleName, int priority, OpenCompleteDelegate? completedDelegate = null, bool downloadOnly = false)
    {
        (downloadOnly ? m_DownloadPublisher : m_CompletePublisher).AddListener(bundleName, completedDelegate);
        if (m_OpenOps.Exists(running => running.bundleName == bundleName && (downloadOnly || !running.downloadOnly)))
            return;
        if (IsDone(bundleName, downloadOnly))
        {
            Publish(bundleName, downloadOnly, OpenResult.Succeeded, OpenBundleBreadcrumb.AlreadyOpen);
            return;
        }
        m_OpenOpQueue.Enqueue(bundleName, priority, downloadOnly);
        m_OpenOpQueue.PrioritizeBundles();
    }

    /// <summary>One that waits already keeps its priority.</summary>
    public void QueueForOpenIfNotQueued(
        string bundleName, int priority, OpenCompleteDelegate? completedDelegate = null) =>
        QueueForOpen(
            bundleName, m_OpenOpQueue.ContainsName(bundleName) ? int.MinValue : priority, completedDelegate);

    /// <summary>Each tick, once it is known what bundles there are.</summary>
    public void OpenQueue()
    {
        while (m_OpenOps.Count < kMaxOpenOps && m_OpenOpQueue.Dequeue() is { } op)
        {
            m_OpenOps.Add(op);
            Open(op);
        }
    }

    public void TickUpdate() => OpenQueue();

    /// <summary>With all that it needs. What is in no bundle is always there.</summary>
    public bool IsOpened(string? bundleName) =>
        AlwaysLoaded(bundleName) || BundleLoader.AllDependenciesLoaded(bundleName!);

    public bool IsDownloaded(string? bundleName) =>
        AlwaysLoaded(bundleName) || BundleLoader.IsBundleDownloaded(bundleName!);

    public bool AllDependenciesDownloaded(string? bundleName) =>
        AlwaysLoaded(bundleName) || BundleLoader.AllDependenciesDownloaded(bundleName!);

    public bool AllDependenciesLoaded(string bundleName) => BundleLoader.AllDependenciesLoaded(bundleName);

    public bool IsBundleQueuedForOpen(string bundleName) =>
        !AlwaysLoaded(bundleName) && (IsOpeningBundle(bundleName) || m_OpenOpQueue.ContainsName(bundleName));

    public bool IsOpeningBundle(string bundleName) => m_OpenOps.Exists(running => running.bundleName == bundleName);

    /// <summary>What is in no bundle.</summary>
    public static bool AlwaysLoaded(string? bundleName) => string.IsNullOrEmpty(bundleName);

    /// <summary>Null when it is not open.</summary>
    public Bundle? Get(string bundleName) => BundleLoader.GetBundle(bundleName);

    /// <summary>False also when the bundle is not open.</summary>
    public bool Contains(AssetPath assetPath) =>
        assetPath is { HasBundle: true, IsValid: true } && Contains(assetPath.bundle!, assetPath.name!);

    public bool Contains(string bundleName, string assetName) => Get(bundleName)?.Contains(assetName) == true;

    /// <summary>
    /// Whoever else uses the bundle. Those who wait for it while it is being opened hear that they wait in vain.
    /// </summary>
    public void ForceClose(string bundleName, bool unloadAllAssets)
    {
        if (AlwaysLoaded(bundleName))
            return;
        foreach (var op in m_OpenOps.FindAll(running => running.bundleName == bundleName))
        {
            op.bundleOpenRequest?.Abort();
            Complete(op, OpenResult.Failed, OpenBundleBreadcrumb.OpenAborted);
        }
        if (BundleLoader.IsBundleOpened(bundleName))
        {
            BundleLoader.CloseBundle(bundleName, unloadAllAssets);
            InvokeUtils.ProtectedInvoke(OnClosed, bundleName);
        }
        else if (unloadAllAssets && Runtime.Bundles.Find(bundleName) is { } bundle)
        {
            Runtime.Bundles.Close(bundle, withObjects: true);
        }
    }

    public List<string> GetBundlesReferencedByOpenBundleOutsideSet(IReadOnlyCollection<string> bundleNames) =>
        BundleLoader.GetBundlesReferencedByOpenBundleOutsideSet(bundleNames);

    public void ExpandToIncludeOpenDependencies(ref List<string> bundleNames) =>
        BundleLoader.ExpandToIncludeOpenDependencies(bundleNames);

    private bool IsDone(string bundleName, bool downloadOnly) =>
        downloadOnly ? AllDependenciesDownloaded(bundleName) : IsOpened(bundleName);

    private void Open(OpenOp op)
    {
        if (IsDone(op.bundleName, op.downloadOnly))
            Complete(op, OpenResult.Succeeded, OpenBundleBreadcrumb.AlreadyOpen);
        else if (m_ManifestLoader.IsLoaded)
            BeginOpenBundleStep(op);
        else
        {
            m_ManifestLoader.Load((_, success) =>
            {
                // It may have been given up meanwhile.
                if (!m_OpenOps.Contains(op))
                    return;
                if (success)
                    BeginOpenBundleStep(op);
                else
                    Complete(op, OpenResult.Failed, OpenBundleBreadcrumb.ManifestLoadFailed);
            });
        }
    }

    private void BeginOpenBundleStep(OpenOp op)
    {
        try
        {
            op.bundleOpenRequest = op.downloadOnly
                ? BundleLoader.DownloadBundle(op.bundleName, End)
                : BundleLoader.OpenBundle(op.bundleName, End);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                $"BundleQueue.BeginOpenBundleStep: Open of bundle '{op.bundleName}' failed immediately!",
                forwardedException: fault);
            Complete(op, OpenResult.Failed, OpenBundleBreadcrumb.FailedImmedietly);
        }

        void End(Bundle? bundle, bool success, bool isShippedBundle, long bytesDownloaded) => Complete(
            op,
            success ? OpenResult.Succeeded : OpenResult.Failed,
            !success ? OpenBundleBreadcrumb.Unknown
            : isShippedBundle ? OpenBundleBreadcrumb.StreamingAssets
            : bytesDownloaded > 0 ? OpenBundleBreadcrumb.FreshDownload
            : OpenBundleBreadcrumb.CachedDownload);
    }

    private void Complete(OpenOp op, OpenResult result, OpenBundleBreadcrumb breadcrumb)
    {
        m_OpenOps.Remove(op);
        // Who needs it open does not hear before it is.
        if (!op.downloadOnly)
            Publish(op.bundleName, downloadOnly: false, result, breadcrumb);
        Publish(op.bundleName, downloadOnly: true, result, breadcrumb);
    }

    private void Publish(string bundleName, bool downloadOnly, OpenResult result, OpenBundleBreadcrumb breadcrumb) =>
        (downloadOnly ? m_DownloadPublisher : m_CompletePublisher).Publish(
            bundleName, result, breadcrumb, () => IsDone(bundleName, downloadOnly));
}
