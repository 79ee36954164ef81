namespace Marrowick.Game;

/// <summary>A bundle that somebody waits for, and all who do.</summary>
public sealed class OpenOp(string bundleName, int priority, bool downloadOnly)
{
    private readonly List<OpenCompleteDelegate> m_Listeners = [];

    public string BundleName => bundleName;

    public int Priority { get; private set; } = priority;

    /// <summary>Nobody needs it open yet.</summary>
    public bool DownloadOnly { get; private set; } = downloadOnly;

    /// <summary>None while it waits.</summary>
    public IAsyncRequest? BundleOpenRequest { get; set; }

    /// <summary>One request does for both.</summary>
    public void Merge(int otherPriority, bool otherDownloadOnly)
    {
        Priority = Math.Max(Priority, otherPriority);
        DownloadOnly &= otherDownloadOnly;
    }

    /// <summary>One that is there already moves to the end.</summary>
    public void AddListener(OpenCompleteDelegate? listener)
    {
        if (listener is null)
            return;
        m_Listeners.Remove(listener);
        m_Listeners.Add(listener);
    }

    /// <summary>Whatever one of them throws, the others hear too.</summary>
    /// <param name="isStillSo">One of them may have closed the bundle: those after him hear that.</param>
    public void Publish(OpenResult result, OpenBundleBreadcrumb breadcrumb, Func<bool> isStillSo)
    {
        foreach (var listener in m_Listeners.ToArray())
        {
            if (result == OpenResult.Succeeded && !isStillSo())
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

    public override string ToString() => $"OpenOp({Priority},{bundleName}{(DownloadOnly ? ",downloadOnly" : "")})";
}
