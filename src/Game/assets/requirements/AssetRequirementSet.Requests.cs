namespace Marrowick.Game;

/// <summary>Requests for single bundles on behalf of sets.</summary>
public partial class AssetRequirementSet
{
    /// <summary>Raised when a set is completely loaded.</summary>
    [PerGame]
    public static partial event Action<AssetRequirementSet>? OnSuccess;

    /// <summary>Raised after <see cref="OnSuccess"/>.</summary>
    [PerGame]
    public static partial event Action<AssetRequirementSet>? OnAllLoaded;

    [PerGame]
    public static partial event Action<string>? OnBundleSuccess;

    /// <summary>Receives the name of a bundle and an error message.</summary>
    [PerGame]
    public static partial event Action<string, string>? OnBundleError;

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
            InvokeUtils.ProtectedInvoke(OnBundleSuccessListeners, bundleName);
            return;
        }
        if (OnBundleErrorListeners is null)
            DebugUtils.LogError(Message + bundleName, blamedMethodName: $"{bundleName}.OnLoadComplete");
        InvokeUtils.ProtectedInvoke(OnBundleErrorListeners, bundleName, Message);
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
