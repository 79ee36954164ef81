namespace Marrowick.Game;

/// <summary>What becomes of the bundles that are fetched for sets.</summary>
public sealed partial class AssetRequirementSet
{
    /// <summary>A set has turned out to be loaded.</summary>
    public static event Action<AssetRequirementSet>? OnAllLoaded
    {
        add => News.AllLoaded += value;
        remove => News.AllLoaded -= value;
    }

    public static event Action<string>? OnBundleSuccess
    {
        add => News.BundleSuccess += value;
        remove => News.BundleSuccess -= value;
    }

    /// <summary>The name of a bundle, and what is wrong.</summary>
    public static event Action<string, string>? OnBundleError
    {
        add => News.BundleError += value;
        remove => News.BundleError -= value;
    }

    private static Listeners News => GameState.Of<Listeners>();

    /// <summary>Fetches one bundle and tells everybody how that went, maybe within this call.</summary>
    /// <param name="downloadOnly">It is enough to know that it can be opened.</param>
    public static void RequestBundle(string bundleName, int priority, bool downloadOnly) =>
        DLCController.Instance.BundleQueue.QueueForOpen(bundleName, priority, OnBundleLoadComplete, downloadOnly);

    private static void OnBundleLoadComplete(string bundleName, OpenResult result, OpenBundleBreadcrumb breadcrumb)
    {
        const string Message = "Error loading bundle. ";
        if (result == OpenResult.Succeeded)
        {
            InvokeUtils.ProtectedInvoke(News.BundleSuccess, bundleName);
            return;
        }
        if (News.BundleError is null)
            DebugUtils.LogError(Message + bundleName, blamedMethodName: $"{bundleName}.OnLoadComplete");
        InvokeUtils.ProtectedInvoke(News.BundleError, bundleName, Message);
    }

    private sealed class Listeners
    {
        public Action<AssetRequirementSet>? AllLoaded;
        public Action<string>? BundleSuccess;
        public Action<string, string>? BundleError;
    }
}
