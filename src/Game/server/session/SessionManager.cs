namespace Marrowick.Game;

/// <summary>Entry point for all server requests, with the state of the session.</summary>
public sealed partial class SessionManager : ASingleton<SessionManager>
{
    private const string SessionsStartedKey = "sessionsStartedForAppTracking";

    public bool IsInitDone { get; set; }

    public string ServerVersion { get; set; } = "";

    public string StaticConfigUrl { get; set; } = "";

    public int StaticDataVersion { get; set; }

    public string LocDataUrl { get; set; } = "";

    public string AssetBaseUrl { get; set; } = "";

    public string AssetVersion { get; set; } = "";

    /// <summary>Name of the set of bundles shipped with the game. All others are downloaded.</summary>
    public string ShippedAssets { get; set; } = AssetRequirementNames.kShipped;

    public bool AssetLocationInfoReady { get; set; }

    /// <summary>Minutes. Before the server provides it, only the first request can be sent.</summary>
    public long InactivityTimeoutMinutes { get; set; }

    /// <summary>True when the server accepts no more requests of this session and a restart is needed.</summary>
    public bool IsSessionInvalid { get; private set; }

    public bool IsLoggedIn { get; private set; }

    public string PlayerId { get; private set; } = "";

    public string SessionKey { get; private set; } = "";

    public DateTime StartedAt { get; private set; }

    public SessionData? SessionData { get; private set; }

    /// <summary>Whether configuration and rewards are loaded.</summary>
    public bool IsConfigLoaded { get; set; }

    public bool IsLocLoaded { get; set; }

    /// <summary>Language of the loaded texts.</summary>
    public string LocLoaded { get; set; } = "";

    /// <summary>Included in the player's error report.</summary>
    public string DebugServerErrorMessage { get; set; } = "";

    public static BaseHttpClient GetClient(bool reset = false) => HttpUtils.GetMarrowickApiHttpClient(reset);

    /// <summary>Sends a request unless the player was inactive for too long.</summary>
    /// <param name="ignoreTimeout">Send it even after the inactivity timeout.</param>
    /// <param name="executeFirst">Put it at the front of the queue.</param>
    public void ApiRequest(HttpRequest request, bool ignoreTimeout = false, bool executeFirst = false)
    {
        var client = GetClient();
        var limit = TimeSpan.FromMinutes(InactivityTimeoutMinutes).TotalSeconds;
        if (!ignoreTimeout && HttpUtils.CheckInactivityTimeout(client, request, limit))
            return;
        AddVersionHeaders(request);
        if (executeFirst)
            client.ExecuteFirst(request);
        else
            client.Execute(request);
    }

    public void AddVersionHeaders(HttpRequest request)
    {
        request.AddHeader("Orbanit-App-Version", LocalDevSettingsController.GetCurrentAppVersion());
        request.AddHeader("Orbanit-Data-Version", StaticDataVersion);
    }

    public void StartSession(string playerId, string sessionId, DateTime sessionStartedAt, SessionData sessionData)
    {
        IsLoggedIn = true;
        SetPlayerId(playerId);
        SessionKey = sessionId;
        StartedAt = sessionStartedAt;
        SessionData = sessionData;
        CountSession();
    }

    /// <summary>Updates the session's offers.</summary>
    public void RefreshSessionData(SessionData sessionData)
    {
        sessionData.didTriggerEnterMapContentPlacements = SessionData is { didTriggerEnterMapContentPlacements: true };
        SessionData = sessionData;
    }

    public void SetPlayerId(string playerId)
    {
        PlayerId = playerId;
        GetClient().SessionSecurityProcessor?.SetPlayerId(playerId);
    }

    public void MarkSessionInvalid() => IsSessionInvalid = true;

    /// <summary>Counts sessions; the one-hour report is sent in the first one only.</summary>
    private static void CountSession()
    {
        var saved = LocalSaveManager.Instance;
        var sessions = saved.GetIntValue(SessionsStartedKey, 0);
        saved.SetIntValue(SessionsStartedKey, sessions + 1);
        if (sessions == 0)
            ScheduledFunctionsHelper.Instance.ScheduleVeskaAppTracking60MinuteFirstSessionEvent();
    }
}
