using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads the player's keepsakes, at most once per interval unless forced.</summary>
public sealed class MementoManager : ASingleton<MementoManager>
{
    private const double MinTimeBetweenSyncInSeconds = 900;
    private const double MinTimeAfterStartupForSyncInSeconds = 900;

    private readonly List<Action<MementoGetResponse?>> m_Callbacks = [];

    /// <summary>Seconds since startup.</summary>
    private double m_LastSyncTime = -1;

    public MementoManager() => SyncMementos(canFailSilently: true, forceSync: false, null);

    /// <summary>Whether a request was ever sent.</summary>
    public bool HasSynced => m_LastSyncTime >= 0;

    /// <param name="forceSync">Ignores the minimum interval between requests.</param>
    /// <param name="callback">Receives the response, or null after a failure.</param>
    /// <returns>Whether a request was sent.</returns>
    public bool SyncMementos(bool canFailSilently, bool forceSync, Action<MementoGetResponse?>? callback)
    {
        var now = Runtime.Clock.RealTime;
        if (!forceSync && (now <= MinTimeAfterStartupForSyncInSeconds || now - m_LastSyncTime < MinTimeBetweenSyncInSeconds))
            return false;
        if (callback is not null)
            m_Callbacks.Add(callback);
        m_LastSyncTime = now;
        MementoHttpController.Instance.IssueMementoGetRequest(canFailSilently, MementoGetRequestDelegate);
        return true;
    }

    /// <summary>Calls all waiting callbacks, including those added during the request.</summary>
    public void MementoGetRequestDelegate(bool success, MementoGetResponse? response)
    {
        var waiting = m_Callbacks.ToArray();
        m_Callbacks.Clear();
        foreach (var callback in waiting)
            InvokeUtils.ProtectedInvoke(callback, response);
    }
}
