/*
 * Answers whether bundles are open and queues those that are not, through the BundleQueue of
 * DLCController.Instance, which must therefore exist first.
 */
namespace Marrowick.Game;

/// <summary>Helpers for several bundles at once.</summary>
/// <remarks>A bundle always opens together with its dependencies.</remarks>
public static class AssetBundleUtils
{
    public static bool IsOpened(string? bundleName, bool includeDependencies = true)
    {
        var queue = DLCController.Instance.BundleQueue;
        // The queue counts a null or empty name as open, so the loader is not reached with null.
        // Without dependencies, it is enough that the bundle itself is open.
        return queue.IsOpened(bundleName) || !includeDependencies && queue.BundleLoader.IsBundleOpened(bundleName!);
    }

    /// <summary>
    /// A null or empty list counts as open.
    /// </summary>
    public static bool AreAllOpened(IEnumerable<string>? bundleNames, bool includeDependencies = true) =>
        bundleNames?.All(name => IsOpened(name, includeDependencies)) ?? true;

    public static void OpenIfRequired(string? bundleName, int loadPriority, bool includeDependencies = true)
    {
        if (!IsOpened(bundleName, includeDependencies))
            DLCController.Instance.BundleQueue.QueueForOpenIfNotQueued(bundleName!, loadPriority);
    }

    public static void OpenIfRequired(
        IEnumerable<string> bundleNames, int loadPriority, bool includeDependencies = true)
    {
        foreach (var name in bundleNames)
            OpenIfRequired(name, loadPriority, includeDependencies);
    }
}
