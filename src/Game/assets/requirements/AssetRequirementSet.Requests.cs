namespace Marrowick.Game;

/// <summary>Single bundles that are fetched for sets, and what becomes of them.</summary>
public partial class AssetRequirementSet
{
    /// <summary>A set has turned out to be loaded.</summary>
    public static event Action<AssetRequirementSet>? OnSuccess
    {
        add => Known.Success += value;
        remove => Known.Success -= value;
    }

    /// <summary>The same, after all who listen to <see cref="OnSuccess"/>.</summary>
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

    /// <summary>The name of a bundle, and what is wrong.</summary>
    public static event Action<string, string>? OnBundleError
    {
        add => Known.BundleError += value;
        remove => Known.BundleError -= value;
    }

    /// <summary>Opens one bundle and tells everybody how that went, maybe within this call.</summary>
    /// <param name="priority">Falls, so that the next one comes after this.</param>
    public static void LoadBundle(string bundleName, ref int priority)
    {
        if (Queue.IsOpened(bundleName))
            OnBundleLoadComplete(bundleName, succeeded: true);
        else
            AddBundleToQueue(bundleName, ref priority, downloadOnly: false);
    }

    /// <summary>The same when it is enough that the bundle is here.</summary>
    public static void DownloadBundle(string bundleName, ref int priority)
    {
        if (Queue.AllDependenciesDownloaded(bundleName))
            OnBundleLoadComplete(bundleName, succeeded: true);
        else
            AddBundleToQueue(bundleName, ref priority, downloadOnly: true);
    }

    /// <summary>Whoever has asked for a bundle tells everybody how that went.</summary>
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
