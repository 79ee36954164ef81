namespace Marrowick.Game;

/// <summary>The way of every call to the server, and what the server has said about this session.</summary>
public sealed partial class SessionManager : ASingleton<SessionManager>
{
    public bool IsInitDone { get; set; }

    public string ServerVersion { get; set; } = "";

    public string StaticConfigUrl { get; set; } = "";

    public int StaticDataVersion { get; set; }

    public string LocDataUrl { get; set; } = "";

    public string AssetBaseUrl { get; set; } = "";

    public string AssetVersion { get; set; } = "";

    public bool AssetLocationInfoReady { get; set; }

    public long InactivityTimeoutMinutes { get; set; }

    public bool IsSessionInvalid { get; set; }

    public bool IsLoggedIn { get; private set; }

    public string PlayerId { get; private set; } = "";

    public string SessionKey { get; private set; } = "";

    public DateTime StartedAt { get; private set; }

    public SessionData? SessionData { get; private set; }

    /// <summary>With the rewards that it names.</summary>
    public bool IsConfigLoaded { get; set; }

    public bool IsLocLoaded { get; set; }

    /// <summary>The language of the texts that are loaded.</summary>
    public string LocLoaded { get; set; } = "";

    /// <summary>Sends a call. Without a client it fails as if nobody had answered.</summary>
    /// <param name="ignoreTimeout">However long the session has idled.</param>
    /// <param name="executeFirst">Before those that wait.</param>
    public void ApiRequest(HttpRequest request, bool ignoreTimeout = false, bool executeFirst = false)
    {
        if (HttpController.Instance.GetClient(Endpoint.kMarrowickApi) is { } client)
            client.Execute(request);
        else
            request.OnFailure?.Invoke(request, -1, "no response received");
    }

    public void StartSession(string playerId, string sessionId, DateTime sessionStartedAt, SessionData sessionData)
    {
        IsLoggedIn = true;
        PlayerId = playerId;
        SessionKey = sessionId;
        StartedAt = sessionStartedAt;
        SessionData = sessionData;
    }
}
