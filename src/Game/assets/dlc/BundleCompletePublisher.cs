namespace Marrowick.Game;

/// <summary>Listeners that wait for bundles. Each is called for one completion only.</summary>
public sealed class BundleCompletePublisher
{
    private readonly Dictionary<string, List<OpenCompleteDelegate>> m_Subscribers = [];

    /// <summary>Moves an existing listener to the end.</summary>
    public void AddListener(string bundleName, OpenCompleteDelegate? onComplete)
    {
        if (onComplete is null)
            return;
        if (!m_Subscribers.TryGetValue(bundleName, out var waiting))
            m_Subscribers[bundleName] = waiting = [];
        waiting.Remove(onComplete);
        waiting.Add(onComplete);
    }

    /// <summary>Calls all listeners, even if one throws.</summary>
    /// <param name="isStillValid">Checked before each listener, as an earlier one may have closed the bundle.</param>
    public void Publish(
        string bundleName, OpenResult result, OpenBundleBreadcrumb breadcrumb, Func<bool>? isStillValid = null)
    {
        if (!m_Subscribers.Remove(bundleName, out var waiting))
            return;
        foreach (var listener in waiting)
        {
            if (result == OpenResult.Succeeded && isStillValid?.Invoke() == false)
                (result, breadcrumb) = (OpenResult.Failed, OpenBundleBreadcrumb.OpenAborted);
            try
            {
                listener(bundleName, result, breadcrumb);
            }
            catch (Exception fault)
            {
                DebugUtils.LogError(
                    "OpenOp: uncaught exception when notifying a delegate that a bundle open operation "
                    + $"has completed for bundle '{bundleName}'!",
                    forwardedException: fault);
            }
        }
    }
}
