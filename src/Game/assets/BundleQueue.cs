using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens bundles for all who need them. They all ship with the game so far.</summary>
public sealed class BundleQueue
{
    public const int kLoadPriorityUrgent = 7000000;

    private readonly Dictionary<string, LoadOperation<Bundle>> m_Opening = [];

    /// <summary>What is in no bundle is always there.</summary>
    public bool IsOpened(string? bundleName) =>
        string.IsNullOrEmpty(bundleName) || Runtime.Bundles.Find(bundleName) is not null;

    public bool IsDownloaded(string? bundleName) => true;

    /// <param name="completedDelegate">Runs before the call returns when the bundle is open already.</param>
    public void QueueForOpen(
        string bundleName, int priority, OpenCompleteDelegate? completedDelegate, bool downloadOnly = false)
    {
        if (IsOpened(bundleName))
        {
            completedDelegate?.Invoke(bundleName, OpenResult.Succeeded, OpenBundleBreadcrumb.AlreadyOpen);
            return;
        }
        if (!m_Opening.TryGetValue(bundleName, out var operation))
        {
            operation = Runtime.Bundles.Open(Path.Combine(Runtime.Folders.Shipped, bundleName));
            m_Opening.Add(bundleName, operation);
            operation.Ended += _ => m_Opening.Remove(bundleName);
        }
        operation.Ended += ended => completedDelegate?.Invoke(
            bundleName,
            ended.Result is null ? OpenResult.Failed : OpenResult.Succeeded,
            ended.Result is null ? OpenBundleBreadcrumb.Unknown : OpenBundleBreadcrumb.StreamingAssets);
    }
}
