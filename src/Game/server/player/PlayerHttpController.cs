using System.Net;

namespace Marrowick.Game;

/// <summary>Logs the player in after the init request and distributes the response.</summary>
public sealed partial class PlayerHttpController : AService<PlayerHttpController>
{
    /// <summary>Callbacks that wait for the result.</summary>
    private readonly List<LoginCompleteDelegate> m_LoginCompleteDelegates = [];

    private LoginRequest? m_LoginRequest;

    /// <summary>Login that waits until analytics has provided the device id.</summary>
    private LoginRequestOp? m_QueuedLoginRequest;

    private bool m_RequestedPrerequisiteInit;

    public PlayerHttpController() => ServicesManager.Instance.StartService(this);

    /// <summary>Raised for each login, after the callbacks of its callers.</summary>
    public event LoginCompleteDelegate? OnLoginComplete;

    /// <summary>Logs in even when analytics has not provided a device id.</summary>
    public bool SkipWaitForAnalyticsManagerInit { get; set; }

    public bool IsLoginInProgress() =>
        m_LoginRequest is not null || m_QueuedLoginRequest is not null || m_RequestedPrerequisiteInit;

    /// <summary>Logs in. Calls during a running login share its result.</summary>
    /// <param name="onLoginComplete">Receives the result; after a failure, also that of the next attempt.</param>
    /// <param name="syncId">Code of a game on another device; empty for a normal login.</param>
    /// <param name="forceSyncId">Whether to replace the current game without asking.</param>
    public void RequestLogin(
        LoginCompleteDelegate? onLoginComplete = null, string syncId = "", bool forceSyncId = false)
    {
        if (onLoginComplete is not null && !m_LoginCompleteDelegates.Contains(onLoginComplete))
            m_LoginCompleteDelegates.Add(onLoginComplete);
        if (IsLoginInProgress())
            return;
        if (SessionManager.Instance.IsInitDone)
        {
            // Send pending reports first, as they belong to the current player.
            if (syncId.Length > 0 && SessionManager.Instance.IsLoggedIn)
                PlayerDataController.Instance.StatsController.ReportPreviousLevels();
            m_QueuedLoginRequest = new LoginRequestOp(syncId, forceSyncId);
            TutorialManager.Instance.Lock();
            return;
        }
        m_RequestedPrerequisiteInit = true;
        InitHttpController.Instance.RequestInit(wasSuccessful =>
        {
            m_RequestedPrerequisiteInit = false;
            if (wasSuccessful)
                RequestLogin(null, syncId, forceSyncId);
            else
                Notify(false, null, null, "Prerequisite 'init' call failed!");
        });
    }

    /// <summary>Drops all waiting callbacks without calling them.</summary>
    public void Reset()
    {
        m_LoginRequest = null;
        m_QueuedLoginRequest = null;
        m_RequestedPrerequisiteInit = false;
        m_LoginCompleteDelegates.Clear();
        m_NeedsReload = false;
        ResetProfile();
        ResetAccount();
        InitHttpController.Instance.Reset();
    }

    public override void ServiceUpdate()
    {
        if (m_NeedsReload && CanReload())
            RequestReload();
        if (m_QueuedLoginRequest is not { } login
            || !(SkipWaitForAnalyticsManagerInit || VeskaAnalyticsManager.Instance.IsInitialized()))
            return;
        m_QueuedLoginRequest = null;
        var playerId = LocalSaveManager.Instance.GetPlayerId();
        SessionManager.Instance.SetPlayerId(playerId);
        m_LoginRequest = new LoginRequest(
            playerId,
            HttpUtils.IfSuccessful<LoginResponse>(OnLoginRequestSucceeded),
            OnLoginRequestFailed,
            login.SyncId,
            login.ForceSyncId);
        HttpControllerUtils.ApiRequest(m_LoginRequest, "LocalConfig/login-mock");
    }

    private void OnLoginRequestSucceeded(HttpRequest request, LoginResponse response)
    {
        m_LoginRequest = null;
        if (response.ConflictingPlayer is { } other)
        {
            // Callbacks keep waiting for the login that follows the player's choice.
            TutorialManager.Instance.Unlock();
            SaveFileConflict.Show(response.Player, other, ((LoginRequest)request).SyncId);
            return;
        }
        StaticConfigController.Instance.SetOverrides(response.ConfigOverrides);
        var player = response.Player;
        // Drop pending level reports of the previous player.
        if (LocalSaveManager.Instance.GetPlayerId() is { Length: > 0 } before && before != player.Id)
            PlayerDataController.Instance.StatsController.ClearAll();
        CrashManager.SetCrashUser(player.Id);
        LocalSaveManager.Instance.SetPlayerId(player.Id);
        HelpshiftManager.Instance.SetPlayerId(player.Id);
        SwrveManager.Instance.SetPlayerId(player.Id);
        VeskaVudUdiManager.Instance.m_PlayerId = player.Id;
        SessionManager.Instance.StartSession(
            player.Id, response.SessionSecurity!.SessionId, response.SessionStartedAt, response.SessionData);
        InvokeUtils.ProtectedInvoke(PlayerDataController.Instance.Init, player);
        Notify(true, (LoginRequest)request, response, "");
        UpdateManagers(response);
        RestoredSave.Keep(response.RestoredSave);
    }

    /// <summary>Passes on what the response contains besides the player's record.</summary>
    private static void UpdateManagers(LoginResponse response)
    {
        VeskaAdsManager.Instance.DailyRewardedAdsRemaining = response.DailyRewardedAdsAvailable;
        TutorialManager.Instance.InitializeTutorialConfigs(response.Tutorials);
        InboxManager.Instance.UpdateMessages(response.Messages);
        ConnectEmailController.Instance.UnverifiedEmailAddress = response.UnverifiedEmailAddress;
        MapSpawnObjectController.Instance.RegisterMapSpawnObjects(response.MapSpawnObjects);
        VovadazTreasureManager.Instance.UpdateVovadazTreasureStatus(response.VovadazTreasureStatus);
        DailyDripManager.Instance.UpdateDailyDripStatus(response.DailyDripStatuses, response.AutoPopStoreTiles);
        MapQGenerator_IAPModal.FindIapModalPackagesFromStoreTiles(response.AutoPopStoreTiles, clearLists: true);
        SystemModalManager.Instance.SystemModals = response.LoginSystemModals;
    }

    private void OnLoginRequestFailed(HttpRequest request, long code, string message)
    {
        if (code == (long)HttpStatusCode.NotFound && ((LoginRequest)request).SyncId.Length == 0)
        {
            // Keep the player id, as it may be valid on the correct server.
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

    /// <summary>Returns an empty string when the server gave no reason, which means that it was unreachable.</summary>
    private static string GetDebugMessage(string answer) =>
        $"{Json.ParseObject(answer)?.GetValueOrDefault("debugMessage")}";

    private void Notify(bool wasSuccessful, LoginRequest? request, LoginResponse? response, string errorMessage)
    {
        // Copied, because callbacks may start another login.
        var listeners = Delegate.Combine([.. m_LoginCompleteDelegates, OnLoginComplete]);
        if (wasSuccessful)
            m_LoginCompleteDelegates.Clear();
        foreach (var listener in Delegate.EnumerateInvocationList((LoginCompleteDelegate?)listeners))
            InvokeUtils.ProtectedInvoke(() => listener(wasSuccessful, request, response, errorMessage));
        // After a failure the deep link waits for the next attempt.
        if (wasSuccessful)
            DeepLinkManager.Instance.CheckAndHandleDeepLinks();
    }

    private sealed record LoginRequestOp(string SyncId, bool ForceSyncId);
}
