using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fetches the player's mementos, rarely unless somebody has to know.</summary>
public sealed class MementoManager : ASingleton<MementoManager>
{
    private const double MinTimeBetweenSyncInSeconds = 900;
    private const double MinTimeAfterStartupForSyncInSeconds = 900;

    private readonly List<Action<MementoGetResponse?>> m_Callbacks = [];

    /// <summary>Seconds since the start.</summary>
    private double m_LastSyncTime = -1;

    public MementoManager() => SyncMementos(canFailSilently: true, forceSync: false, null);

    /// <param name="forceSync">Also when the last fetch is not long ago.</param>
    /// <param name="callback">Gets the answer, or nothing when the call failed.</param>
    /// <returns>Whether a call was sent.</returns>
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

    /// <summary>Answers all who wait, also those who have asked while the call was under way.</summary>
    public void MementoGetRequestDelegate(bool success, MementoGetResponse? response)
    {
        var waiting = m_Callbacks.ToArray();
        m_Callbacks.Clear();
        foreach (var callback in waiting)
            InvokeUtils.ProtectedInvoke(callback, response);
    }
}
