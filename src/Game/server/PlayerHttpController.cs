/*
 * Runs one login at a time and tells the waiting callers how it ended. RequestLogin queues the
 * callback, has init done first if needed, and sends the login; OnLoggedIn then stores the id,
 * session, overrides and record. Success and failure alike end in Notify, which opens the way for
 * the next login.
 */
namespace Marrowick.Game;

/// <summary>Logs the player in and hands out what the answer brings.</summary>
public sealed class PlayerHttpController : ASingleton<PlayerHttpController>
{
    private readonly List<LoginCompleteDelegate> m_LoginCompleteDelegates = [];
    private bool m_IsLoginInProgress;

    /// <summary>All who ask while a login is under way hear of the same one.</summary>
    public void RequestLogin(
        LoginCompleteDelegate? onLoginComplete = null, string syncId = "", bool forceSyncId = false)
    {
        if (onLoginComplete is not null)
            m_LoginCompleteDelegates.Add(onLoginComplete);
        // A caller who joins here is only queued: his syncId and forceSyncId are dropped, and the
        // login under way keeps those of the first caller.
        if (m_IsLoginInProgress)
            return;
        m_IsLoginInProgress = true;
        if (SessionManager.Instance.IsInitDone)
            Login(syncId, forceSyncId);
        else
            InitHttpController.Instance.RequestInit(successful =>
            {
                if (successful)
                    Login(syncId, forceSyncId);
                else
                    Notify(false, null, null, "Prerequisite 'init' call failed!");
            });
    }

    public void Reset()
    {
        m_IsLoginInProgress = false;
        m_LoginCompleteDelegates.Clear();
    }

    private void Login(string syncId, bool forceSyncId) =>
        SessionManager.Instance.ApiRequest(new LoginRequest(
            LocalSaveManager.Instance.GetPlayerId(),
            new ClientInfo(syncId),
            forceSyncId,
            (request, response) => OnLoggedIn(request, (LoginResponse)response),
            (request, _, text) => Notify(false, request, null, text)));

    private void OnLoggedIn(HttpRequest request, LoginResponse response)
    {
        // An answer that lacks the player or the session security counts as a failed login, and
        // nothing is stored from it.
        if (response is not { Player: { } player, SessionSecurity: { } security })
        {
            Notify(false, request, null, response.DebugMessage);
            return;
        }
        LocalSaveManager.Instance.SetPlayerId(player.Id);
        SessionManager.Instance.StartSession(
            player.Id, security.SessionId, response.SessionStartedAt, response.SessionData!);
        StaticConfigController.Instance.SetOverrides(response.Overrides);
        // Comes after the session and the overrides because Init raises the record's events, and
        // their listeners may read both.
        PlayerDataController.Instance.Init(player);
        Notify(true, request, response, "");
    }

    private void Notify(bool successful, HttpRequest? request, LoginResponse? response, string errorMessage)
    {
        m_IsLoginInProgress = false;
        // The flag is lowered and the list copied and emptied before anyone is called: a callback
        // may request another login, which must start afresh and not change the list being walked.
        var waiting = m_LoginCompleteDelegates.ToArray();
        m_LoginCompleteDelegates.Clear();
        foreach (var callback in waiting)
            InvokeUtils.ProtectedInvoke(() => callback(successful, request, response, errorMessage));
    }
}
