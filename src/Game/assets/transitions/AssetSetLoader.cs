/*
 * Opens the resolved bundles through the shared BundleQueue and reports one overall result. Each
 * Load creates its own Run, so the state of a load is not kept in the asset. Begin subscribes to
 * the error view and queues the bundles, Take records each answer, and End unsubscribes and calls
 * back. When all the bundles still pending have failed, AskPlayer either ends the load or
 * announces the failures, after which Retry or GiveUp decides how it goes on.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the bundles that a place needs.</summary>
public sealed partial class AssetSetLoader : AssetSetResolver
{
    /// <summary>Raised when another bundle has opened, or there is nothing to open.</summary>
    [PerGame]
    public static partial event Action<AssetSetLoadingStatus>? OnLoadingUpdated;

    private static BundleQueue Queue => DLCController.Instance.BundleQueue;

    /// <param name="loadFinishCallback">
    /// Called once. Receives whether all bundles are open. Failed downloads are repeated when the player retries; the
    /// load fails when they give up, or immediately when a shipped file is damaged.
    /// </param>
    public void Load(Action<bool> loadFinishCallback) => new Run(this, loadFinishCallback).Begin();

    private void LogError(string message, string unrepeatedDetails) => DebugUtils.LogError(
        message, unrepeatedDetails: unrepeatedDetails, context: this, blamedMethodName: Name);

    /// <summary>State of one load.</summary>
    private sealed class Run
    {
        private readonly AssetSetLoader m_Loader;
        private readonly Action<bool> m_Finished;
        /// <summary>
        /// Bundles not open yet, including failed ones. A copy, so removing names leaves the
        /// resolver's cached list intact.
        /// </summary>
        private readonly List<string> m_Pending;
        /// <summary>
        /// Failures since the last retry; each is also in m_Pending.
        /// </summary>
        private readonly List<string> m_Failed = [];
        private AssetSetLoadingStatus m_LoadingStatus;

        public Run(AssetSetLoader loader, Action<bool> finished)
        {
            (m_Loader, m_Finished, m_Pending) = (loader, finished, [.. loader.ResolveBundleNames()]);
            m_LoadingStatus = AssetSetLoadingStatus.Unknown with
            {
                loaderName = loader.Name, pendingBundles = m_Pending, totalPending = m_Pending.Count,
            };
        }

        public void Begin()
        {
            // Without bundles no answer would ever reach Take, so the load finishes here, after
            // listeners have received a status of 0 of 0.
            if (m_Pending.Count == 0)
            {
                Publish();
                End(true);
                return;
            }
            // Missing downloads only cause a warning; the load still goes on and asks the queue
            // for them.
            var undownloaded = m_Pending.Where(static name => !Queue.AllDependenciesDownloaded(name)).ToList();
            if (undownloaded.Count > 0)
            {
                Log.Warning(
                    "Expected all the dependencies were downloaded before loading that scene. Undownloaded Bundles: "
                    + string.Join(", ", undownloaded));
            }
            // Subscribed before Ask, because the last request may complete synchronously and End
            // must find these handlers to remove them.
            BundleErrorView.OnRetry += Retry;
            BundleErrorView.OnRestart += GiveUp;
            BundleErrorView.OnDismiss += GiveUp;
            HttpUtils.AddListenerToConnectionLost(null, Retry);
            Ask(m_Pending);
        }

        private void Ask(IEnumerable<string> bundles)
        {
            // Copied, because requests may complete synchronously.
            foreach (var bundle in bundles.ToArray())
                Queue.QueueForOpen(bundle, 0, Take);
        }

        private void Take(string bundle, OpenResult result, OpenBundleBreadcrumb breadcrumb)
        {
            m_LoadingStatus = m_LoadingStatus with
            {
                lastResponseBundle = bundle, lastResponseResult = result, lastResponseBreadcrumb = breadcrumb,
            };
            if (result == OpenResult.Succeeded)
            {
                m_Pending.Remove(bundle);
                Publish();
            }
            else
            {
                m_Failed.Add(bundle);
                // Unlike m_Failed, this count survives retries: a bundle that fails twice adds 2.
                m_LoadingStatus = m_LoadingStatus with { numFailed = m_LoadingStatus.numFailed + 1 };
                m_Loader.LogError(
                    "A bundle failed to load.",
                    $"{bundle} failed to load. Result: {result}. Breadcrumb: {breadcrumb}. "
                    + $"Number of Pending Bundles: {m_Pending.Count}. "
                    + $"Number of Failed Bundles: {m_LoadingStatus.numFailed}.");
            }
            // Waits until every open request has answered. With 5 bundles, 3 opened and 1 failed,
            // pending is 2 and failed 1, so nothing happens; if the last fails too, both are 2 and
            // the player is asked.
            if (m_Pending.Count == 0)
                End(true);
            else if (m_Pending.Count == m_Failed.Count)
                AskPlayer();
        }

        private void AskPlayer()
        {
            // Without an instantiator in the scenes nobody could show the error, so waiting for a
            // choice would never end. One failed bundle that no download can help also ends the
            // load, even if others could be retried.
            var isAnybodyThere = Runtime.Scenes.Find<OnBundleErrorPrefabInstantiator>() != null;
            if (!isAnybodyThere || !m_Failed.TrueForAll(MayComeLater))
            {
                End(false);
                return;
            }
            // Copied, because a retry during the loop would clear m_Failed.
            foreach (var bundle in m_Failed.ToArray())
                AssetRequirementSet.OnBundleLoadComplete(bundle, succeeded: false);
        }

        /// <summary>Returns whether the bundle or a dependency must be downloaded.</summary>
        private static bool MayComeLater(string bundle) =>
            Queue.BundleLoader.GetBundleHandle(bundle) is { } handle
            && handle.Dependencies.Prepend(handle).Any(static one => one is { IsDownloaded: false, IsShippedBundle: false });

        private void Retry()
        {
            // Taken before clearing, since Ask may fail synchronously and fill m_Failed again.
            // With no failures, as when the connection is lost early, nothing is requested.
            var failed = m_Failed.ToArray();
            m_Failed.Clear();
            Ask(failed);
        }

        /// <summary>Ignores the player's choice when nothing in this load has failed.</summary>
        private void GiveUp()
        {
            if (m_Failed.Count > 0)
                End(false);
        }

        private void End(bool success)
        {
            // Unsubscribes before calling back, so a load started by the callback does not share
            // the error view's events with this one.
            BundleErrorView.OnRetry -= Retry;
            BundleErrorView.OnRestart -= GiveUp;
            BundleErrorView.OnDismiss -= GiveUp;
            HttpUtils.RemoveListenerFromConnectionLost(null, Retry);
            InvokeUtils.ProtectedInvoke(m_Finished, success);
        }

        /// <summary>
        /// Sends a snapshot, as m_Pending shrinks while listeners may still hold the status.
        /// </summary>
        private void Publish() => InvokeUtils.ProtectedInvoke(
            OnLoadingUpdatedListeners, m_LoadingStatus with { pendingBundles = [.. m_Pending] });
    }
}
