namespace Marrowick.Game;

/// <summary>Sends the first request of a session, for URLs, versions and the server time.</summary>
public sealed partial class InitHttpController : ASingleton<InitHttpController>
{
    /// <summary>Sent as device model: identifies the kind of client, not the machine.</summary>
    public const string ClientKind = "marrowick-client";

    /// <summary>Callbacks that wait for the result.</summary>
    private readonly List<Action<bool>> m_InitCompleteActions = [];

    private InitRequest? m_InitRequest;

    /// <summary>Raised for each result, after the callbacks of its callers.</summary>
    [PerGame]
    public static partial event InitCompleteDelegate? OnInitComplete;

    /// <summary>Language sent to the server.</summary>
    public string lang { get; private set; } = "en";

    public bool IsInitInProgress() => m_InitRequest is not null;

    /// <param name="onInitComplete">Receives whether it succeeded; after a failure, also the next result.</param>
    /// <param name="isSync">Only synchronises the time, silently.</param>
    public void RequestInit(Action<bool>? onInitComplete, bool isSync = false)
    {
        if (onInitComplete is not null && !m_InitCompleteActions.Contains(onInitComplete))
            m_InitCompleteActions.Add(onInitComplete);
        if (m_InitRequest is not null)
        {
            // A caller is waiting now, so the request may no longer fail silently.
            m_InitRequest.CanFailSilently &= isSync;
            return;
        }
        lang = LocalSaveManager.Instance.SelectedLanguage;
        m_InitRequest = new InitRequest(
            LocalDevSettingsController.GetCurrentAppVersion(),
            lang,
            ClientKind,
            PlatformUtils.GetPlatformIdForServer(),
            HttpUtils.IfSuccessful<InitResponse>(OnInitSucceeded),
            OnInitFailed,
            isSync);
        HttpControllerUtils.ApiRequest(m_InitRequest, "LocalConfig/init-mock", ignoreTimeout: true);
    }

    /// <summary>Drops all waiting callbacks without calling them.</summary>
    public void Reset()
    {
        m_InitRequest = null;
        m_InitCompleteActions.Clear();
    }

    private void OnInitSucceeded(HttpRequest request, InitResponse response)
    {
        m_InitRequest = null;
        var info = response.InitInfo;
        var session = SessionManager.Instance;
        session.IsInitDone = true;
        session.ServerVersion = info.serverVersion;
        session.StaticConfigUrl = info.staticDataUrl;
        session.StaticDataVersion = info.currentStaticDataVersion;
        session.LocDataUrl = info.localeFile;
        session.AssetBaseUrl = info.baseAssetUrl;
        session.AssetVersion = info.assetVersion;
        session.ShippedAssets = info.shippedAssets;
        session.AssetLocationInfoReady = true;
        session.InactivityTimeoutMinutes = info.inactivityTimeoutMinutes;
        ServerTimeController.Instance.SetServerTime(info.serverTime);
        Notify(true);
    }

    private void OnInitFailed(HttpRequest request, long responseCode, string responseText)
    {
        m_InitRequest = null;
        Notify(false);
    }

    private void Notify(bool wasSuccessful)
    {
        // Copied, because callbacks may send another request.
        var waiting = m_InitCompleteActions.ToArray();
        if (wasSuccessful)
            m_InitCompleteActions.Clear();
        foreach (var callback in waiting)
            InvokeUtils.ProtectedInvoke(callback, wasSuccessful);
        foreach (var listener in Delegate.EnumerateInvocationList(OnInitCompleteListeners))
            InvokeUtils.ProtectedInvoke(() => listener(wasSuccessful));
    }
}
