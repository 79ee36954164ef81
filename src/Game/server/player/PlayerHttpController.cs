using System.Net;

namespace Marrowick.Game;

/// <summary>Logs the player in, after the init call, and hands out what the answer brings.</summary>
public sealed partial class PlayerHttpController : AService<PlayerHttpController>
{
    /// <summary>Those that wait for the outcome.</summary>
    private readonly List<LoginCompleteDelegate> m_LoginCompleteDelegates = [];

    private LoginRequest? m_LoginRequest;

    /// <summary>The login goes out as soon as analytics can tell it who this device is.</summary>
    private LoginRequestOp? m_QueuedLoginRequest;

    private bool m_RequestedPrerequisiteInit;

    public PlayerHttpController() => ServicesManager.Instance.StartService(this);

    /// <summary>Told of each login, after those that asked for it.</summary>
    public event LoginCompleteDelegate? OnLoginComplete;

    /// <summary>The login goes out even if analytics cannot say who this device is.</summary>
    public bool SkipWaitForAnalyticsManagerInit { get; set; }

    public bool IsLoginInProgress() =>
        m_LoginRequest is not null || m_QueuedLoginRequest is not null || m_RequestedPrerequisiteInit;

    /// <summary>All who ask while a login is under way hear of the same one.</summary>
    /// <param name="onLoginComplete">Told the outcome, after a failure also that of the next attempt.</param>
    /// <param name="syncId">A code that leads to a town on another device; empty for an ordinary login.</param>
    /// <param name="forceSyncId">The player wants that town, whatever he has here.</param>
    public void RequestLogin(
        LoginCompleteDelegate? onLoginComplete = null, string syncId = "", bool forceSyncId = false)
    {
        if (onLoginComplete is not null && !m_LoginCompleteDelegates.Contains(onLoginComplete))
            m_LoginCompleteDelegates.Add(onLoginComplete);
        if (IsLoginInProgress())
            return;
        if (SessionManager.Instance.IsInitDone)
        {
            // What was played here belongs to the present player.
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

    /// <summary>Nobody who waits is told.</summary>
    public void Reset()
    {
        m_LoginRequest = null;
        m_QueuedLoginRequest = null;
        m_RequestedPrerequisiteInit = false;
        m_LoginCompleteDelegates.Clear();
        ResetProfile();
        ResetAccount();
        InitHttpController.Instance.Reset();
    }

    public override void ServiceUpdate()
    {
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
            // Whoever waits hears of the login that follows the player's choice.
            TutorialManager.Instance.Unlock();
            SaveFileConflict.Show(response.Player, other, ((LoginRequest)request).SyncId);
            return;
        }
        StaticConfigController.Instance.SetOverrides(response.ConfigOverrides);
        VeskaAdsManager.Instance.DailyRewardedAdsRemaining = response.DailyRewardedAdsAvailable;
        var player = response.Player;
        // Reports of levels belong to whoever has played them.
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
        if (code == (long)HttpStatusCode.NotFound && ((LoginRequest)request).SyncId.Length == 0)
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

    /// <summary>Empty when the server has not said why: the player knows then that he could not reach it.</summary>
    private static string GetDebugMessage(string answer) =>
        $"{Json.ParseObject(answer)?.GetValueOrDefault("debugMessage")}";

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

    private sealed record LoginRequestOp(string SyncId, bool ForceSyncId);
}
