namespace Marrowick.Game;

/// <summary>Opens the talk with the server: where things lie, in which version, and what time it is.</summary>
public sealed class InitHttpController : ASingleton<InitHttpController>
{
    /// <summary>What calls itself a device model: the kind of client, not the machine.</summary>
    public const string ClientKind = "marrowick-client";

    /// <summary>Those that wait for the outcome.</summary>
    private readonly List<Action<bool>> m_InitCompleteActions = [];

    private InitRequest? m_InitRequest;

    /// <summary>Told of each outcome, after those that asked for it.</summary>
    public static event InitCompleteDelegate? OnInitComplete
    {
        add => GameState.Of<Listeners>().InitComplete += value;
        remove => GameState.Of<Listeners>().InitComplete -= value;
    }

    /// <summary>The language that the server was told.</summary>
    public string lang { get; private set; } = "en";

    public bool IsInitInProgress() => m_InitRequest is not null;

    /// <param name="onInitComplete">Told whether the server answered, after a failure also the next outcome.</param>
    /// <param name="isSync">Asks for the time only, unseen by the player.</param>
    public void RequestInit(Action<bool>? onInitComplete, bool isSync = false)
    {
        if (onInitComplete is not null && !m_InitCompleteActions.Contains(onInitComplete))
            m_InitCompleteActions.Add(onInitComplete);
        if (m_InitRequest is not null)
        {
            // Somebody waits for it now, so he has to hear of a failure.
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

    /// <summary>Nobody who waits is told.</summary>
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
        // A copy: whoever is told may ask anew at once.
        var waiting = m_InitCompleteActions.ToArray();
        if (wasSuccessful)
            m_InitCompleteActions.Clear();
        foreach (var callback in waiting)
            InvokeUtils.ProtectedInvoke(callback, wasSuccessful);
        foreach (var listener in Delegate.EnumerateInvocationList(GameState.Of<Listeners>().InitComplete))
            InvokeUtils.ProtectedInvoke(() => listener(wasSuccessful));
    }

    private sealed class Listeners
    {
        public InitCompleteDelegate? InitComplete;
    }
}
