namespace Marrowick.Game;

/// <summary>For those who need several bundles at once.</summary>
public static class AssetBundleUtils
{
    public static bool AreAllOpened(IEnumerable<string>? bundleNames) =>
        bundleNames?.All(DLCController.Instance.BundleQueue.IsOpened) ?? true;

    public static void OpenIfRequired(IEnumerable<string> bundleNames, int loadPriority)
    {
        foreach (var name in bundleNames)
            DLCController.Instance.BundleQueue.QueueForOpen(name, loadPriority);
    }
}
