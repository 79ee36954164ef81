namespace Marrowick.Game;

/// <summary>Reports how long players wait for bundles to be downloaded, and whether that succeeds.</summary>
internal static class OpenBundleMetric
{
    private const string Category = "MISC";

    /// <summary>Call before requesting the bundle. Only the first caller for each bundle reports.</summary>
    /// <returns>Whether <see cref="End"/> must be called.</returns>
    public static bool Begin(string bundleName, bool startsTrace)
    {
        var queue = DLCController.Instance.BundleQueue;
        if (queue.IsBundleQueuedForOpen(bundleName) || queue.IsDownloaded(bundleName))
            return false;
        if (startsTrace)
            FirebasePerformanceAnalyticsManager.Instance.StartTrace(PerformanceTraceConstants.kOpenBundleTraceName);
        VeskaAnalyticsManager.Instance.LogEvent(bundleName, Category, "OPEN_BUNDLE_ATTEMPT");
        return true;
    }

    public static void End(string bundleName, OpenResult result, OpenBundleBreadcrumb breadcrumb) =>
        VeskaAnalyticsManager.Instance.LogEvent(
            bundleName,
            Category,
            result == OpenResult.Succeeded ? "OPEN_BUNDLE_SUCCESS" : "OPEN_BUNDLE_FAIL",
            breadcrumb.ToString());
}
