namespace Marrowick.Game;

/// <summary>
/// A kind of call of which one is under way at a time. Whoever asks meanwhile is told in place of the one before.
/// </summary>
internal sealed class SingleCall<TCallback> where TCallback : Delegate
{
    private bool m_IsInFlight;
    private TCallback? m_Callback;

    /// <returns>Whether the call is sent.</returns>
    public bool Send(TCallback? callback, Func<HttpRequest> write)
    {
        m_Callback = callback ?? m_Callback;
        if (m_IsInFlight)
            return false;
        m_IsInFlight = true;
        SessionManager.Instance.ApiRequest(write());
        return true;
    }

    /// <returns>Who is to be told.</returns>
    public TCallback? End()
    {
        var callback = m_Callback;
        Reset();
        return callback;
    }

    /// <summary>Nobody is told.</summary>
    public void Reset() => (m_IsInFlight, m_Callback) = (false, null);
}
