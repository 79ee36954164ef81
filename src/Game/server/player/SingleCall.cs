namespace Marrowick.Game;

/// <summary>Allows one running request of a kind. A call in the meantime replaces the callback.</summary>
internal sealed class SingleCall<TCallback> where TCallback : Delegate
{
    private bool m_IsInFlight;
    private TCallback? m_Callback;

    /// <returns>Whether the request was sent.</returns>
    public bool Send(TCallback? callback, Func<HttpRequest> write)
    {
        m_Callback = callback ?? m_Callback;
        if (m_IsInFlight)
            return false;
        m_IsInFlight = true;
        SessionManager.Instance.ApiRequest(write());
        return true;
    }

    /// <returns>The callback to call.</returns>
    public TCallback? End()
    {
        var callback = m_Callback;
        Reset();
        return callback;
    }

    /// <summary>Drops the callback without calling it.</summary>
    public void Reset() => (m_IsInFlight, m_Callback) = (false, null);
}
