using System.Net;

namespace Marrowick.Game;

/// <summary>Logs the player in, after the init call, and hands out what the answer brings.</summary>
public sealed partial class PlayerHttpController : AService<PlayerHttpController>
{
    /// <summary>Those that wait for the outcome.</summary>
    private readonly List<LoginCompleteDelegate> m_LoginCompleteDelegates = [];

    private LoginRequest? m_LoginRequest;

    /// <summary>The login goes out as soon as analytics can tell it who this device is.</summary>
    private bool m_IsLoginQueued;

    private bool m_RequestedPrerequisiteInit;

    public PlayerHttpController() => ServicesManager.Instance.StartService(this);

    /// <summary>Told of each login, after those that asked for it.</summary>
    public event LoginCompleteDelegate? OnLoginComplete;

    public bool IsLoginInProgress() =>
        m_LoginRequest is not null || m_IsLoginQueued || m_RequestedPrerequisiteInit;

    /// <summary>All who ask while a login is under way hear of the same one.</summary>
    /// <param name="onLoginComplete">Told the outcome, after a failure also that of the next attempt.</param>
    public void RequestLogin(LoginCompleteDelegate? onLoginComplete = null)
    {
        if (onLoginComplete is not null && !m_LoginCompleteDelegates.Contains(onLoginComplete))
            m_LoginCompleteDelegates.Add(onLoginComplete);
        if (IsLoginInProgress())
            return;
        if (SessionManager.Instance.IsInitDone)
        {
            m_IsLoginQueued = true;
            TutorialManager.Instance.Lock();
        }
        else
        {
            m_RequestedPrerequisiteInit = true;
            InitHttpController.Instance.RequestInit(OnInitComplete);
        }
    }

    /// <summary>Nobody who waits is told.</summary>
    public void Reset()
    {
        m_LoginRequest = null;
        m_IsLoginQueued = false;
        m_RequestedPrerequisiteInit = false;
        m_LoginCompleteDelegates.Clear();
        ResetProfile();
        InitHttpController.Instance.Reset();
    }

    public override void ServiceUpdate()
    {
        if (!m_IsLoginQueued || !VeskaAnalyticsManager.Instance.IsInitialized())
            return;
        m_IsLoginQueued = false;
        var playerId = LocalSaveManager.Instance.GetPlayerId();
        SessionManager.Instance.SetPlayerId(playerId);
        m_LoginRequest = new LoginRequest(
            playerId,
            HttpUtils.IfSuccessful<LoginResponse>(OnLoginRequestSucceeded),
            OnLoginRequestFailed);
        HttpControllerUtils.ApiRequest(m_LoginRequest, "LocalConfig/login-mock");
    }

    private void OnInitComplete(bool wasSuccessful)
    {
        m_RequestedPrerequisiteInit = false;
        if (wasSuccessful)
            RequestLogin();
        else
            Notify(false, null, null, "Prerequisite 'init' call failed!");
    }

    private void OnLoginRequestSucceeded(HttpRequest request, LoginResponse response)
    {
        m_LoginRequest = null;
        StaticConfigController.Instance.SetOverrides(response.ConfigOverrides);
        VeskaAdsManager.Instance.DailyRewardedAdsRemaining = response.DailyRewardedAdsAvailable;
        var player = response.Player;
        CrashManager.SetCrashUser(player.Id);
        LocalSaveManager.Instance.SetPlayerId(player.Id);
        HelpshiftManager.Instance.SetPlayerId(player.Id);
        SwrveManager.Instance.SetPlayerId(player.Id);
        VeskaVudUdiManager.Instance.m_PlayerId = player.Id;
        SessionManager.Instance.StartSession(
            player.Id, response.SessionSecurity!.SessionId, response.SessionStartedAt, response.SessionData);
        InvokeUtils.ProtectedInvoke(PlayerDataController.Instance.Init, player);
        Notify(true, (LoginRequest)request, response, "");

        TutorialManager.Instance.InitializeTutorialConfigs(response.Tutorials);
        InboxManager.Instance.UpdateMessages(response.Messages);
        ConnectEmailController.Instance.UnverifiedEmailAddress = response.UnverifiedEmailAddress;
        MapSpawnObjectController.Instance.RegisterMapSpawnObjects(response.MapSpawnObjects);
        VovadazTreasureManager.Instance.UpdateVovadazTreasureStatus(response.VovadazTreasureStatus);
        DailyDripManager.Instance.UpdateDailyDripStatus(response.DailyDripStatuses, response.AutoPopStoreTiles);
        MapQGenerator_IAPModal.FindIapModalPackagesFromStoreTiles(response.AutoPopStoreTiles, clearLists: true);
        SystemModalManager.Instance.SystemModals = response.LoginSystemModals;
        RestoredSave.Keep(response.RestoredSave);
    }

    private void OnLoginRequestFailed(HttpRequest request, long code, string message)
    {
        if (code == (long)HttpStatusCode.NotFound)
        {
            // The id stays: it may be known again once the right server answers.
            SceneUtils.DisplaySystemGenericMessagePopup(
                "DEBUG login error",
                "PlayerId not found in this server env, you may want to clear playerId and restart, "
                + $"message={message}",
                "OK",
                HttpUtils.RestartGame);
            request.WasFailureHandled = true;
            return;
        }
        m_LoginRequest = null;
        TutorialManager.Instance.Unlock();
        Notify(false, (LoginRequest)request, null, GetDebugMessage(message));
    }

    private static string GetDebugMessage(string answer) =>
        Json.ParseObject(answer) is { } members ? $"{members.GetValueOrDefault("debugMessage")}" : answer;

    private void Notify(bool wasSuccessful, LoginRequest? request, LoginResponse? response, string errorMessage)
    {
        // A copy: whoever is told may ask anew at once.
        var listeners = Delegate.Combine([.. m_LoginCompleteDelegates, OnLoginComplete]);
        if (wasSuccessful)
            m_LoginCompleteDelegates.Clear();
        foreach (var listener in Delegate.EnumerateInvocationList((LoginCompleteDelegate?)listeners))
            InvokeUtils.ProtectedInvoke(() => listener(wasSuccessful, request, response, errorMessage));
        // After a failure the link waits for the next attempt.
        if (wasSuccessful)
            DeepLinkManager.Instance.CheckAndHandleDeepLinks();
    }
}
