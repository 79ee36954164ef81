using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fetches the bundles of its sets in the background, and does not give up on those that fail.</summary>
public sealed class BundleScheduler : Component
{
    private const int MaxBundleRequests = 2;
    private const int FramesUntilRetry = 30;
    private const int AddPriorityPerLoadingError = 10_000;

    [Authored] internal List<AssetRequirementSet> m_ScheduledSets = [];

    /// <summary>Otherwise it only makes sure that they can be opened.</summary>
    [Authored] internal bool m_AutoOpenEachBundle;

    private readonly OpenOpQueue m_FutureOpQueue =
        new(static bundle => DLCController.Instance.BundleQueue.AllDependenciesDownloaded(bundle));

    private readonly HashSet<string> m_CurrentBundleRequests = [];

    /// <summary>Runs after an error. Nothing new is asked for until it ends.</summary>
    private readonly FrameScheduler m_AutoRetryScheduler = new() { interval = FramesUntilRetry };

    private int m_CurrentPriority = BundleQueue.kLoadPriorityBackground;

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
        DLCController.Instance.Setup();
        foreach (var bundle in m_ScheduledSets.SelectMany(static set => set.GetRequiredBundles()))
            Enqueue(bundle);
    }

    protected override void Frame()
    {
        m_AutoRetryScheduler.Update();
        if (m_AutoRetryScheduler.RepeatLastInterval())
            RestartAfterError();
        if (m_AutoRetryScheduler.enabled || !DLCController.Instance.TryLoadManifest())
            return;
        while (m_CurrentBundleRequests.Count < MaxBundleRequests && m_FutureOpQueue.Dequeue() is { } next)
        {
            m_CurrentBundleRequests.Add(next.BundleName);
            AssetRequirementSet.RequestBundle(next.BundleName, m_CurrentPriority, next.DownloadOnly);
        }
    }

    protected override void Disabled()
    {
        BundleErrorView.OnRetry -= RestartAfterError;
        HttpUtils.RemoveListenerFromConnectionLost(null, RestartAfterError);
        DLCController.Instance.ManifestLoader.OnLoadFailed -= OnManifestLoadFailed;
        AssetRequirementSet.OnBundleSuccess -= OnBundleSuccess;
        AssetRequirementSet.OnBundleError -= OnBundleError;
        // Nobody hears what becomes of them.
        foreach (var bundle in m_CurrentBundleRequests)
            Enqueue(bundle);
        m_CurrentBundleRequests.Clear();
    }

    private void Enqueue(string bundle) => m_FutureOpQueue.Enqueue(bundle, m_CurrentPriority, !m_AutoOpenEachBundle);

    private void OnBundleSuccess(string bundle) => m_CurrentBundleRequests.Remove(bundle);

    private void OnBundleError(string bundle, string message)
    {
        if (!m_CurrentBundleRequests.Remove(bundle))
            return;
        Enqueue(bundle);
        m_AutoRetryScheduler.enabled = true;
    }

    private void OnManifestLoadFailed(string url) => m_AutoRetryScheduler.enabled = true;

    /// <summary>What fails again and again grows more urgent, but never as urgent as what somebody waits for.</summary>
    private void RestartAfterError()
    {
        if (!m_AutoRetryScheduler.enabled)
            return;
        m_AutoRetryScheduler.enabled = false;
        DLCController.Instance.ReloadManifest();
        m_CurrentPriority =
            Math.Min(m_CurrentPriority + AddPriorityPerLoadingError, BundleQueue.kLoadPriorityNormal - 1);
    }
}
