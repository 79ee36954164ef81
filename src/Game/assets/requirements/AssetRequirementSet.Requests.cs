namespace Marrowick.Game;

/// <summary>Requests for single bundles on behalf of sets.</summary>
public partial class AssetRequirementSet
{
    /// <summary>Raised when a set is completely loaded.</summary>
    public static event Action<AssetRequirementSet>? OnSuccess
    {
        add => Known.Success += value;
        remove => Known.Success -= value;
    }

    /// <summary>Raised after <see cref="OnSuccess"/>.</summary>
    public static event Action<AssetRequirementSet>? OnAllLoaded
    {
        add => Known.AllLoaded += value;
        remove => Known.AllLoaded -= value;
    }

    public static event Action<string>? OnBundleSuccess
    {
        add => Known.BundleSuccess += value;
        remove => Known.BundleSuccess -= value;
    }

    /// <summary>Receives the name of a bundle and an error message.</summary>
    public static event Action<string, string>? OnBundleError
    {
        add => Known.BundleError += value;
        remove => Known.BundleError -= value;
    }

    /// <summary>Opens a bundle and raises an event with the result, possibly synchronously.</summary>
    /// <param name="priority">Decreased, so that the next bundle comes after this one.</param>
    public static void LoadBundle(string bundleName, ref int priority)
    {
        if (Queue.IsOpened(bundleName))
            OnBundleLoadComplete(bundleName, succeeded: true);
        else
            AddBundleToQueue(bundleName, ref priority, downloadOnly: false);
    }

    /// <summary>Like <see cref="LoadBundle"/>, but only downloads the bundle.</summary>
    public static void DownloadBundle(string bundleName, ref int priority)
    {
        if (Queue.AllDependenciesDownloaded(bundleName))
            OnBundleLoadComplete(bundleName, succeeded: true);
        else
            AddBundleToQueue(bundleName, ref priority, downloadOnly: true);
    }

    /// <summary>Raises the events for a finished request.</summary>
    public static void OnBundleLoadComplete(string bundleName, bool succeeded)
    {
        const string Message = "Error loading bundle. ";
        if (succeeded)
        {
            InvokeUtils.ProtectedInvoke(Known.BundleSuccess, bundleName);
            return;
        }
        if (Known.BundleError is null)
            DebugUtils.LogError(Message + bundleName, blamedMethodName: $"{bundleName}.OnLoadComplete");
        InvokeUtils.ProtectedInvoke(Known.BundleError, bundleName, Message);
    }

    private static void AddBundleToQueue(string bundleName, ref int priority, bool downloadOnly)
    {
        var logMetric = OpenBundleMetric.Begin(bundleName, startsTrace: false);
        Queue.QueueForOpen(
            bundleName,
            priority--,
            (name, result, breadcrumb) => OnQueuedBundleOpenFinished(name, result, breadcrumb, logMetric),
            downloadOnly);
    }

    private static void OnQueuedBundleOpenFinished(
        string bundleName, OpenResult result, OpenBundleBreadcrumb breadcrumb, bool logMetric)
    {
        if (logMetric)
            OpenBundleMetric.End(bundleName, result, breadcrumb);
        OnBundleLoadComplete(bundleName, result == OpenResult.Succeeded);
    }
}
