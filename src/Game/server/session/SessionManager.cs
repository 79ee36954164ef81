namespace Marrowick.Game;

/// <summary>The way of every call to the server, and what the server has said about this session.</summary>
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

    /// <summary>The set of bundles that the game brings along. All others come from the server.</summary>
    public string ShippedAssets { get; set; } = AssetRequirementNames.kShipped;

    public bool AssetLocationInfoReady { get; set; }

    /// <summary>How long the player may do nothing. Before the server tells it, only the first call goes out.</summary>
    public long InactivityTimeoutMinutes { get; set; }

    /// <summary>The server will take no more calls of this session; only a restart helps.</summary>
    public bool IsSessionInvalid { get; private set; }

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

    /// <summary>For the player's report.</summary>
    public string DebugServerErrorMessage { get; set; } = "";

    public static BaseHttpClient GetClient(bool reset = false) => HttpUtils.GetMarrowickApiHttpClient(reset);

    /// <summary>Sends a call, unless the player was away for too long.</summary>
    /// <param name="ignoreTimeout">However long the session has idled.</param>
    /// <param name="executeFirst">Before those that wait.</param>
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

    /// <summary>Tells the server which game asks.</summary>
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

    public void SetPlayerId(string playerId)
    {
        PlayerId = playerId;
        GetClient().SessionSecurityProcessor?.SetPlayerId(playerId);
    }

    public void MarkSessionInvalid() => IsSessionInvalid = true;

    /// <summary>What happens after an hour is reported for the first session on this machine only.</summary>
    private static void CountSession()
    {
        var saved = LocalSaveManager.Instance;
        var sessions = saved.GetIntValue(SessionsStartedKey, 0);
        saved.SetIntValue(SessionsStartedKey, sessions + 1);
        if (sessions == 0)
            ScheduledFunctionsHelper.Instance.ScheduleVeskaAppTracking60MinuteFirstSessionEvent();
    }
}
