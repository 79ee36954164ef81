/*
 * Links a pass of the second provider to the town and keeps its id in the preferences. Login gets
 * an id and a token from HarbourPass, stores the id, and asks the server to link it. Linking
 * without a conflict, and logging out, both end in GetCredentialState, whose event tells listeners
 * what to show. Server requests wait for the session login.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sign-in with a second provider. The link is stored on this device.</summary>
public sealed class SignInWithApple : Component
{
    public static readonly string kAppleIDPlayerPrefsKey = "AppleIDPlayerPrefsKey";

    private const string Service = "apple";

    /// <summary>
    /// Cleared as soon as the pass window answers, so it does not cover the linking that follows.
    /// </summary>
    private bool m_IsLoginInProgress;
    private bool m_IsFetchingState;

    /// <summary>Raised when the player has chosen an account, which may still belong to another town.</summary>
    public event Action<CallbackArgs>? onLogin;

    public event Action<CallbackArgs>? onCredentialState;

    public event Action<CallbackArgs>? onError;

    public static bool PlayerIdExists() => FindPlayerId().Length > 0;

    /// <summary>
    /// Stores an empty text, which PlayerIdExists and GetCredentialState treat as no account.
    /// </summary>
    public static void ClearCachedPlayerId() => Runtime.Preferences.SetText(kAppleIDPlayerPrefsKey, "");

    public void Login()
    {
        if (m_IsLoginInProgress)
        {
            DebugUtils.LogError("Login called while another login is in progress");
            return;
        }
        m_IsLoginInProgress = true;
        HarbourPass.Show(Service, (id, token) =>
        {
            m_IsLoginInProgress = false;
            if (id is null)
            {
                Tell(onError, new CallbackArgs { error = "The player has shown no account." });
                return;
            }
            // Linking may wait for the session login, so onLogin does not mean that the id is
            // stored or linked.
            PerformAppleIdLink(id, token);
            Tell(onLogin, new CallbackArgs { userInfo = new UserInfo(id, token) });
        });
    }

    /// <summary>Checks whether the linked account is still valid.</summary>
    public void GetCredentialState()
    {
        var id = FindPlayerId();
        // Without an id the answer is known, so no request is sent.
        if (id.Length == 0)
        {
            Tell(onCredentialState, new CallbackArgs { credentialState = UserCredentialState.NotFound });
            return;
        }
        if (m_IsFetchingState)
        {
            DebugUtils.LogError("Credential state fetch called while another request is in progress");
            return;
        }
        m_IsFetchingState = true;
        HarbourPass.GetCredentialState(Service, id, state =>
        {
            // Cleared before the listeners run, so one of them may ask for the state again.
            m_IsFetchingState = false;
            if (state is { } known)
                Tell(onCredentialState, new CallbackArgs { credentialState = known });
            else
                Tell(onError, new CallbackArgs { error = "The service could not be asked." });
        });
    }

    /// <summary>Signs out even when the server cannot be reached.</summary>
    public void Logout() => SignInPopup.WhenLoggedIn(() =>
        PlayerHttpController.Instance.RequestUnlinkAppleId((_, _) =>
        {
            // Runs whatever the result was. With the id cleared, the next call reports NotFound
            // without a request, which brings back the sign-in button.
            ClearCachedPlayerId();
            GetCredentialState();
        }));

    private static string FindPlayerId() => Runtime.Preferences.GetText(kAppleIDPlayerPrefsKey);

    private void PerformAppleIdLink(string id, string token) => SignInPopup.WhenLoggedIn(() =>
    {
        VeskaCentralServicesManager.Instance.AddAppleId(id);
        // Stored before the server answers; OnAppleIdLinkComplete clears it again if the player
        // does not stay logged in.
        Runtime.Preferences.SetText(kAppleIDPlayerPrefsKey, id);
        PlayerHttpController.Instance.RequestLinkAppleId(id, token, "", OnAppleIdLinkComplete);
    });

    private void OnAppleIdLinkComplete(bool successful, string? message, bool stayLoggedIn, bool hadConflict)
    {
        // A conflict is handled first and restarts the game, leaving the stored id untouched.
        if (hadConflict)
        {
            SessionManager.Instance.RestartGame(useForcedRestartScene: true);
            return;
        }
        if (!stayLoggedIn)
            ClearCachedPlayerId();
        GetCredentialState();
    }

    private void Tell(Action<CallbackArgs>? listeners, CallbackArgs args)
    {
        // Answers can arrive after the component is destroyed; its listeners are then skipped.
        if (Live.Exists(this))
            InvokeUtils.ProtectedInvoke(listeners, args);
    }

    /// <summary>Result of a request to the sign-in service.</summary>
    public sealed record CallbackArgs
    {
        /// <summary>
        /// Meaningful only in onCredentialState: left unset, as in errors, it reads as Revoked, the
        /// enum's zero value.
        /// </summary>
        public UserCredentialState credentialState { get; init; }

        /// <summary>
        /// Set only for onLogin.
        /// </summary>
        public UserInfo? userInfo { get; init; }

        /// <summary>Empty on success.</summary>
        public string error { get; init; } = "";
    }

    /// <param name="idToken">Proves that the player owns the account.</param>
    public sealed record UserInfo(string userId, string idToken);
}
