using Marrowick.Engine;
using Pellidor;

namespace Marrowick.Game;

/// <summary>Opens all bundles by priority, at most two at a time.</summary>
public sealed class BundleQueue
{
    /// <summary>Priority of single assets.</summary>
    public const int kLoadPriorityCritical = 10_000_000;

    /// <summary>Priority of scenes.</summary>
    public const int kLoadPriorityUrgent = 7_000_000;

    public const int kLoadPriorityNormal = 5_000_000;
    public const int kLoadPriorityBackground = 1_000_000;

    private const int kMaxOpenOps = 2;

    private readonly ManifestLoader m_ManifestLoader;
    private readonly OpenOpQueue m_OpenOpQueue = new();
    private readonly List<OpenOp> m_OpenOps = [];
    private readonly BundleCompletePublisher m_CompletePublisher = new();

    /// <summary>Listeners that only need the bundle to be downloaded.</summary>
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

    /// <summary>Raised with the name of each bundle that was closed for good.</summary>
    public event Action<string>? OnClosed;

    /// <summary>Raised with the name of each bundle that was downloaded or found on disk.</summary>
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

    /// <summary><see cref="Contains(AssetPath)"/> as a cached delegate.</summary>
    public Predicate<AssetPath> ContainsPredicate { get; }

    public Predicate<string> IsDownloadedFilter => m_IsDownloadedFilter ??= IsDownloaded;

    /// <param name="completedDelegate">Called synchronously when there is nothing to do.</param>
    /// <param name="downloadOnly">Downloads the bundle without opening it.</param>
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

    /// <summary>Keeps the priority of a bundle that is already queued.</summary>
    public void QueueForOpenIfNotQueued(
        string bundleName, int priority, OpenCompleteDelegate? completedDelegate = null) =>
        QueueForOpen(
            bundleName, m_OpenOpQueue.ContainsName(bundleName) ? int.MinValue : priority, completedDelegate);

    /// <summary>Called on each tick once the manifest is loaded.</summary>
    public void OpenQueue()
    {
        while (m_OpenOps.Count < kMaxOpenOps && m_OpenOpQueue.Dequeue() is { } op)
        {
            m_OpenOps.Add(op);
            Open(op);
        }
    }

    public void TickUpdate() => OpenQueue();

    /// <summary>Includes dependencies. Returns true for assets without a bundle.</summary>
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

    /// <summary>Returns true for assets without a bundle.</summary>
    public static bool AlwaysLoaded(string? bundleName) => string.IsNullOrEmpty(bundleName);

    /// <summary>Returns null when it is not open.</summary>
    public Bundle? Get(string bundleName) => BundleLoader.GetBundle(bundleName);

    /// <summary>Returns false when the bundle is not open.</summary>
    public bool Contains(AssetPath assetPath) =>
        assetPath is { HasBundle: true, IsValid: true } && Contains(assetPath.bundle!, assetPath.name!);

    public bool Contains(string bundleName, string assetName) => Get(bundleName)?.Contains(assetName) == true;

    /// <summary>
    /// Closes the bundle even if it is still in use. If it is being opened, its listeners receive a failure.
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
                // The operation may have been cancelled in the meantime.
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
        // Listeners that need an open bundle are called only after it was opened.
        if (!op.downloadOnly)
            Publish(op.bundleName, downloadOnly: false, result, breadcrumb);
        Publish(op.bundleName, downloadOnly: true, result, breadcrumb);
    }

    private void Publish(string bundleName, bool downloadOnly, OpenResult result, OpenBundleBreadcrumb breadcrumb) =>
        (downloadOnly ? m_DownloadPublisher : m_CompletePublisher).Publish(
            bundleName, result, breadcrumb, () => IsDone(bundleName, downloadOnly));
}
