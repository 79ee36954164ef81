/*
 * Queues each resolved bundle for opening and waits for the results. They arrive in Take, a local
 * function that shares the two counters of its Load call. The last result triggers the callback,
 * with true only if none failed.
 */
namespace Marrowick.Game;

/// <summary>Opens the bundles that a place needs.</summary>
public sealed class AssetSetLoader : AssetSetResolver
{
    /// <param name="loadFinishCallback">Once, when each of them has been tried: whether all are open.</param>
    public void Load(Action<bool> loadFinishCallback)
    {
        var bundles = ResolveBundleNames();
        // The full count is set before anything is queued, so a result that arrives during the
        // loop cannot end the count early. With three bundles and one failure, the third result
        // reports false.
        var (numPending, numFailed) = (bundles.Count, 0);
        if (numPending == 0)
            InvokeUtils.ProtectedInvoke(loadFinishCallback, true);
        foreach (var bundle in bundles)
            DLCController.Instance.BundleQueue.QueueForOpen(bundle, 0, Take, downloadOnly: false);

        void Take(string bundle, OpenResult result, OpenBundleBreadcrumb breadcrumb)
        {
            numPending--;
            if (result != OpenResult.Succeeded)
            {
                numFailed++;
                DebugUtils.LogError(
                    "A bundle failed to load.",
                    unrepeatedDetails: $"{bundle} failed to load. Result: {result}. Breadcrumb: {breadcrumb}. "
                    + $"Number of Pending Bundles: {numPending}. Number of Failed Bundles: {numFailed}.",
                    context: this,
                    blamedMethodName: Name);
            }
            if (numPending == 0)
                InvokeUtils.ProtectedInvoke(loadFinishCallback, numFailed == 0);
        }
    }
}
