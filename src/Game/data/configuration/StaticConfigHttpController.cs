using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Loads the configuration: after login and texts, first the document, then the rewards that it refers to.
/// </summary>
public sealed class StaticConfigHttpController : ASingleton<StaticConfigHttpController>
{
    /// <summary>Callbacks that wait for the result.</summary>
    private readonly List<ConfigRequestDelegate> m_ConfigRequestDelegates = [];

    private StaticConfigRequest? m_ConfigRequest;
    private bool m_RequestedPrerequisiteLogin;

    /// <summary>True while any step between login and rewards is in progress.</summary>
    private bool m_IsUnderWay;

    /// <summary>Stays set, so that a failure to load the texts does not block the configuration.</summary>
    private bool m_RequestedPrerequisiteLoc;

    /// <summary>Raised when texts from the server have replaced the built-in ones.</summary>
    public event Action? OnLocalizationRequestComplete;

    /// <summary>False while texts or rewards are loading.</summary>
    public bool IsConfigRequestInProgress => m_ConfigRequest is not null || m_RequestedPrerequisiteLogin;

    /// <summary>
    /// Runs the next step that needs a response, and continues when it arrives. Sends another request even if one is
    /// running: see <see cref="IsConfigRequestInProgress"/>.
    /// </summary>
    /// <param name="onRequestComplete">Receives the result; after a failure, also that of the next attempt.</param>
    public void RequestConfig(ConfigRequestDelegate? onRequestComplete = null)
    {
        m_IsUnderWay = true;
        if (onRequestComplete is not null && !m_ConfigRequestDelegates.Contains(onRequestComplete))
            m_ConfigRequestDelegates.Add(onRequestComplete);

        if (!SessionManager.Instance.IsLoggedIn)
            RequestLogin();
        else if (!m_RequestedPrerequisiteLoc && NeedsTexts())
            RequestTexts();
        else
            RequestDocument();
    }

    /// <summary>Waits for the configuration, and requests it unless a request is running.</summary>
    /// <inheritdoc cref="RequestConfig"/>
    public void JoinRequest(ConfigRequestDelegate onRequestComplete)
    {
        if (m_IsUnderWay)
            m_ConfigRequestDelegates.Add(onRequestComplete);
        else
            RequestConfig(onRequestComplete);
    }

    public void Reset()
    {
        m_IsUnderWay = false;
        m_RequestedPrerequisiteLogin = false;
        m_RequestedPrerequisiteLoc = false;
        PlayerHttpController.Instance.Reset();
    }

    private static bool NeedsTexts()
    {
        var session = SessionManager.Instance;
        return StringManager.Instance.DebugUseServerSpecifiedLocUrl
            && !(session.IsLocLoaded && session.LocLoaded == LocalSaveManager.Instance.SelectedLanguage);
    }

    private void RequestLogin()
    {
        if (m_RequestedPrerequisiteLogin)
            return;
        m_RequestedPrerequisiteLogin = true;
        PlayerHttpController.Instance.RequestLogin(OnLoginComplete);
    }

    private void OnLoginComplete(
        bool successful, LoginRequest? request, LoginResponse? response, string errorMessage)
    {
        m_RequestedPrerequisiteLogin = false;
        if (successful)
            RequestConfig();
        else
            NotifyConfigRequestComplete(false);
    }

    private void RequestTexts()
    {
        m_RequestedPrerequisiteLoc = true;
        SessionManager.Instance.ApiRequest(
            new LocRequest(SessionManager.Instance.LocDataUrl, OnTextsReceived, OnTextsFailed));
    }

    private void OnTextsFailed(HttpRequest request, long responseCode, string responseText)
    {
        request.WasFailureHandled = true;
        Log.Warning("The server's texts did not come; the built-in ones will do.");
        if (StringManager.Instance.Language != LocalSaveManager.Instance.SelectedLanguage)
            StringManager.Instance.ResetStrings();
        RequestConfig();
    }

    private void OnTextsReceived(HttpRequest request, HttpResponse response)
    {
        try
        {
            StringManager.Instance.ReadStringsFromKeyValueDoc(((LocResponse)response).Text, true);
            SessionManager.Instance.IsLocLoaded = true;
            SessionManager.Instance.LocLoaded = InitHttpController.Instance.lang;
            InvokeUtils.ProtectedInvoke(OnLocalizationRequestComplete);
        }
        catch (Exception e)
        {
            DebugUtils.LogError("Loading loc failed!", forwardedException: e);
        }
        RequestConfig();
    }

    private void RequestDocument()
    {
        var url = SessionManager.Instance.StaticConfigUrl;
        if (string.IsNullOrEmpty(url))
        {
            m_ConfigRequest = null;
            NotifyConfigRequestComplete(false);
            return;
        }
        var gameVersion = LocalDevSettingsController.GetCurrentAppVersion();
        m_ConfigRequest = new StaticConfigRequest(url, "1", gameVersion, "ios", OnDocumentReceived, (_, _, _) =>
        {
            m_ConfigRequest = null;
            NotifyConfigRequestComplete(false);
        });
        HttpControllerUtils.ApiRequest(m_ConfigRequest, "LocalConfig/config-mock");
    }

    private void OnDocumentReceived(HttpRequest request, HttpResponse response)
    {
        m_ConfigRequest = null;
        try
        {
            var config = StaticConfigController.Instance;
            config.Init((StaticConfigResponse)response);
            RewardManager.Instance.LoadUncachedRewards(GetRewardIds(config), OnRewardsReceived);
            RewardManager.Instance.HurryRequestBatch();
        }
        catch (Exception e)
        {
            DebugUtils.LogError("Loading config failed!", forwardedException: e);
            NotifyConfigRequestComplete(false);
        }
    }

    private void OnRewardsReceived(bool successful)
    {
        if (successful)
            SessionManager.Instance.IsConfigLoaded = true;
        else
            // A lost connection is not an error of the game; other causes are already logged.
            Log.Warning("Loading reward detail failed!");
        NotifyConfigRequestComplete(successful);
    }

    private static List<int> GetRewardIds(StaticConfigController config)
    {
        var constants = config.GetConstants()!;
        return
        [
            .. config.GetCharacterRewardIds(),
            .. config.GetLevelWinConditionRewardIds(),
            .. config.GetChapterProgressRewardIds(),
            .. config.GetAvatarSetRewardIds(),
            constants.rewardedAdEnergyRewardItemRefId,
            constants.rewardedAdHcRewardItemRefId,
            constants.rewardedAdScRewardItemRefId,
            constants.rewardedAdDailyDealRewardItemRefId,
            constants.questAdRewardId,
            constants.energyRefillRewardedAdRewardId,
            constants.facebookConnectRewardId,
        ];
    }

    private void NotifyConfigRequestComplete(bool wasSuccessful)
    {
        m_IsUnderWay = false;
        // Copied, because callbacks may send another request.
        var waiting = m_ConfigRequestDelegates.ToArray();
        if (wasSuccessful)
            m_ConfigRequestDelegates.Clear();
        foreach (var callback in waiting)
            InvokeUtils.ProtectedInvoke(() => callback(wasSuccessful));
    }
}
