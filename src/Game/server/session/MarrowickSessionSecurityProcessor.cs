using Marrowick.Protocol;

namespace Marrowick.Game;

/// <summary>Adds the session values of the last response to each request, and signs it.</summary>
public sealed class MarrowickSessionSecurityProcessor(string playerId)
{
    private const string SecurityKey = "security";
    private const string SessionIdKey = "sessionId";

    private string m_PlayerId = playerId;
    private string m_SessionId = "";
    private int m_NextSyncSeq;

    public void SetPlayerId(string id) => m_PlayerId = id;

    /// <summary>Keeps the values of a request that is sent again, by which the server recognises the repeat.</summary>
    public void ProcessRequestPreSerialization(HttpRequest request) =>
        request.RequestParams.TryAdd(SecurityKey, new Dictionary<string, object?>
        {
            ["playerId"] = m_PlayerId,
            [SessionIdKey] = m_SessionId,
            ["syncSeq"] = m_NextSyncSeq,
        });

    /// <summary>Signs with the session named in the request, even if there is a newer one.</summary>
    public string ProcessRequestSerialized(HttpRequest request, byte[] body)
    {
        var session = request.RequestParams.GetValueOrDefault(SecurityKey) as Dictionary<string, object?>;
        return Signature.Of(body, session?[SessionIdKey] as string ?? m_SessionId, Signature.Salt);
    }

    public void ValidateResponse(HttpResponse? response)
    {
        if (response is not BaseMarrowickResponse { SessionSecurity: { } security })
            return;
        m_NextSyncSeq = security.SyncSeq;
        m_SessionId = security.SessionId;
        if (m_PlayerId.Length == 0)
            m_PlayerId = security.PlayerId;
    }

    public void Reset()
    {
        m_NextSyncSeq = 0;
        m_SessionId = "";
        m_PlayerId = "";
    }
}
