/*
 * Turns the scheduled sets into a queue of bundle names and works through it with a limited number
 * of parallel requests. Frame drives everything: once the manifest is loaded, StartLoad fills the
 * queue, and RequestBundles moves entries into m_CurrentBundleRequests, where they hold a slot
 * until OnBundleSuccess or OnBundleError reports their name. An error sets ErrorWasAfterTry, which
 * stops new requests until RestartAfterError runs, either after 30 frames or through a retry or
 * connection event.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads the bundles of its sets in the background, and retries failed ones.</summary>
public sealed class BundleScheduler : Component
{
    private const int FramesUntilRetry = 30;
    private const int InitialPriority = BundleQueue.kLoadPriorityBackground;
    private const int AddPriorityPerLoadingError = 10_000;

    /// <summary>Maximum number of parallel requests.</summary>
    [Authored] internal int m_MaxBundleRequests = 2;

    /// <summary>Whether to open the bundles instead of only downloading them.</summary>
    [Authored] internal bool m_AutoOpenEachBundle;

    [Authored] internal List<AssetRequirementSet> m_ScheduledSets = [];

    private readonly OpenOpQueue m_FutureOpQueue = new();
    private readonly List<OpenOp> m_CurrentBundleRequests = [];

    /// <summary>Active after an error.</summary>
    private readonly FrameScheduler m_AutoRetryScheduler = new() { interval = FramesUntilRetry };

    /// <summary>
    /// Stays true through ResetLoading, so that the StartLoad after a retry does not put the names
    /// of all sets into the queue a second time.
    /// </summary>
    private bool m_FutureOpsQueued;
    private bool m_StartedLoad;
    private bool m_AllSetsLoadComplete;
    private bool m_LastErrorWasDueToManifest;
    private int m_NumBundleErrors;
    private int m_CurrentPriority = InitialPriority;

    public IReadOnlyList<AssetRequirementSet> ScheduledSets
    {
        get => m_ScheduledSets;
        set => m_ScheduledSets = [.. value];
    }

    /// <summary>Prevents new requests until the next attempt.</summary>
    public bool ErrorWasAfterTry { get; private set; }

    /// <summary>Lets others trigger a retry when it is likely to succeed.</summary>
    public Action OnRetryConnection => RestartAfterError;

    /// <summary>
    /// Before StartLoad has filled the queue, the sets only join the list, and StartLoad queues
    /// them with the rest. Afterwards they are queued here, and then for opening, whatever
    /// m_AutoOpenEachBundle says.
    /// </summary>
    public void QueueAdditionalSets(IReadOnlyCollection<AssetRequirementSet> additionalSets)
    {
        m_ScheduledSets.AddRange(additionalSets);
        if (m_FutureOpsQueued)
            Enqueue(additionalSets, downloadOnly: false);
    }

    /// <summary>Treats all sets as loaded.</summary>
    public void CompleteSets() => m_StartedLoad = m_AllSetsLoadComplete = true;

    public void ResetLoading()
    {
        m_StartedLoad = m_AllSetsLoadComplete = false;
        CompleteIfLoaded();
    }

    /// <summary>Raises the priority with each error, but never up to that of bundles that a caller waits for.</summary>
    public void IncreasePriorityPerBundleError() => m_CurrentPriority = Math.Min(
        InitialPriority + AddPriorityPerLoadingError * ++m_NumBundleErrors, BundleQueue.kLoadPriorityNormal - 1);

    protected override void Enabled()
    {
        BundleErrorView.OnRetry += RestartAfterError;
        HttpUtils.AddListenerToConnectionLost(null, RestartAfterError);
        DLCController.Instance.ManifestLoader.OnLoadFailed += OnManifestLoadFailed;
        AssetRequirementSet.OnBundleSuccess += OnBundleSuccess;
        AssetRequirementSet.OnBundleError += OnBundleError;
    }

    protected override void Started()
    {
        var controller = DLCController.Instance;
        controller.Setup();
        controller.ReloadManifest();
        m_FutureOpQueue.BundleNameIsCritical = controller.BundleQueue.AllDependenciesDownloaded;
    }

    protected override void Frame()
    {
        if (!ErrorWasAfterTry && !m_StartedLoad && DLCController.Instance.TryLoadManifest())
            StartLoad();
        m_AutoRetryScheduler.Update();
        // When this restart leaves m_StartedLoad false, RequestBundles is skipped in this frame.
        // The next Frame checks the manifest again, calls StartLoad and resumes requests.
        if (m_AutoRetryScheduler.RepeatLastInterval())
            RestartAfterError();
        if (m_StartedLoad && !ErrorWasAfterTry)
            RequestBundles();
        if (!m_AllSetsLoadComplete)
            CompleteIfLoaded();
    }

    /// <summary>
    /// Once unsubscribed, this object no longer hears how its requests end, so they would hold
    /// their slots for good. Returning them to the queue frees the slots and lets them be requested
    /// again after the next Enabled.
    /// </summary>
    protected override void Disabled()
    {
        BundleErrorView.OnRetry -= RestartAfterError;
        HttpUtils.RemoveListenerFromConnectionLost(null, RestartAfterError);
        DLCController.Instance.ManifestLoader.OnLoadFailed -= OnManifestLoadFailed;
        AssetRequirementSet.OnBundleSuccess -= OnBundleSuccess;
        AssetRequirementSet.OnBundleError -= OnBundleError;
        // Their results are no longer needed.
        foreach (var request in m_CurrentBundleRequests)
            m_FutureOpQueue.Enqueue(request);
        m_CurrentBundleRequests.Clear();
    }

    private void StartLoad()
    {
        m_StartedLoad = true;
        if (m_ScheduledSets.Count == 0)
            CompleteSets();
        else if (!m_FutureOpsQueued)
            Enqueue(m_ScheduledSets, !m_AutoOpenEachBundle);
        m_FutureOpsQueued = true;
    }

    private void Enqueue(IEnumerable<AssetRequirementSet> sets, bool downloadOnly)
    {
        var names = new List<string>();
        AssetRequirementSet.GetBundleNameList(sets.Where(Live.Exists), names);
        m_FutureOpQueue.Enqueue(names, m_CurrentPriority, downloadOnly);
    }

    private void RequestBundles()
    {
        if (m_CurrentBundleRequests.Count >= m_MaxBundleRequests || m_FutureOpQueue.Count == 0)
            return;
        m_FutureOpQueue.PrioritizeBundles();
        // With a limit of 2 and one request running, this takes one entry. A success reported
        // during the call below removes its entry at once, so the loop can fill that slot again.
        while (m_CurrentBundleRequests.Count < m_MaxBundleRequests && m_FutureOpQueue.Dequeue() is { } next)
        {
            // Add it first, because the callback may run synchronously.
            m_CurrentBundleRequests.Add(next);
            if (next.downloadOnly)
                AssetRequirementSet.DownloadBundle(next.bundleName, ref m_CurrentPriority);
            else
                AssetRequirementSet.LoadBundle(next.bundleName, ref m_CurrentPriority);
        }
    }

    private void CompleteIfLoaded()
    {
        // An empty list counts as loaded.
        if (AssetRequirementSet.AllLoaded(m_ScheduledSets, emptyDefault: true))
            CompleteSets();
    }

    private void OnBundleSuccess(string bundle) =>
        m_CurrentBundleRequests.RemoveAll(request => request.bundleName == bundle);

    private void OnBundleError(string bundle, string message)
    {
        // Ignore requests made elsewhere.
        if (m_CurrentBundleRequests.Find(request => request.bundleName == bundle) is not { } failed)
            return;
        // The slot is freed and the bundle queued again in the same mode, download or open. It
        // waits there while ErrorWasAfterTry is set; other running requests continue.
        m_CurrentBundleRequests.Remove(failed);
        m_FutureOpQueue.Enqueue(bundle, m_CurrentPriority, failed.downloadOnly);
        ScheduleRetryAfterError(lastErrorWasDueToManifest: false);
    }

    private void OnManifestLoadFailed(string url) => ScheduleRetryAfterError(lastErrorWasDueToManifest: true);

    private void ScheduleRetryAfterError(bool lastErrorWasDueToManifest)
    {
        // The latest error decides: a manifest failure after a bundle failure makes the restart
        // reload the manifest and leave the priority alone.
        m_LastErrorWasDueToManifest = lastErrorWasDueToManifest;
        m_AutoRetryScheduler.enabled = ErrorWasAfterTry = true;
    }

    private void RestartAfterError()
    {
        // Retry and connection events also arrive when nothing has failed; without this check they
        // would reset loading and raise the priority.
        if (!ErrorWasAfterTry)
            return;
        m_AutoRetryScheduler.enabled = ErrorWasAfterTry = false;
        ResetLoading();
        if (m_LastErrorWasDueToManifest)
            DLCController.Instance.ReloadManifest();
        else
            IncreasePriorityPerBundleError();
    }
}
