/*
 * Drives two independent sign-ins from one window. The first goes through the static
 * FacebookManager, whose completion event is subscribed to for each attempt; the second goes
 * through the SignInWithApple component, whose events are subscribed to once on start. Button
 * visibility is derived from the manager's state for the first and from the reported credential
 * state for the second. WhenLoggedIn also serves both sign-in classes, which use it to hold back
 * server requests until the session is logged in.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists the accounts for signing in, and those already linked.</summary>
public sealed class SignInPopup : PlainWindow
{
    internal static readonly AssetPath Scene = new("SignIn");

    // Only one of each pair is visible.
    [Authored] internal SceneObject m_FacebookConnectButton = null!;
    [Authored] internal SceneObject m_FacebookConnectedButton = null!;
    [Authored] internal SceneObject m_AppleSignInButton = null!;
    [Authored] internal SceneObject m_AppleSignOutButton = null!;
    [Authored] internal SignInWithApple m_SignInWithApple = null!;

    /// <summary>Picture of the first account's owner.</summary>
    [Authored] internal AsyncImageLAF m_FacebookPicture = null!;

    /// <summary>
    /// Blocks further presses while an attempt is pending. The completion callback and the pause
    /// event both clear it.
    /// </summary>
    private bool m_FacebookConnectInProgress;

    /// <summary>False for children, unless they have signed in before.</summary>
    internal static bool IsOpenToPlayer =>
        VeskaCentralServicesManager.Instance is { IsUnderage: false } or { IsPreExistingUnderAge: true }
        || FacebookManager.IsLoggedIn;

    /// <summary>Opens the email window for children instead.</summary>
    public static void Open()
    {
        if (IsOpenToPlayer)
            SceneManager.Instance.TryPushScene(Scene);
        else
            ConnectEmailController.Instance.ShowModal(ConnectEmailController.Instance.FirstTab);
    }

    public void OnFacebookConnect()
    {
        AudioManager.Instance.PlaySound(TapSound);
        if (m_FacebookConnectInProgress || FacebookManager.IsLoggedIn)
            return;
        // Set before Login, because Login reports failure itself when the service is unavailable,
        // and that callback has to find the flag already set in order to clear it.
        m_FacebookConnectInProgress = true;
        // Removing first keeps a single subscription when an earlier attempt never called back and
        // a pause has allowed another press.
        FacebookManager.OnFacebookLoginComplete -= OnFacebookLoginComplete;
        FacebookManager.OnFacebookLoginComplete += OnFacebookLoginComplete;
        FacebookManager.Login();
    }

    public void OnFacebookLogout() => AskToDisconnect(
        "Settings:Facebook:DisconnectConfirm:Title", "Settings:Facebook:DisconnectConfirm:Message", () =>
        {
            // Logout deletes the stored pass before it asks the server to unlink, so ShowButtons
            // already sees the signed-out state and need not wait for an answer.
            FacebookManager.Logout();
            ShowButtons();
        });

    public void OnAppleSignInButtonPressed()
    {
        AudioManager.Instance.PlaySound(TapSound);
        m_SignInWithApple.Login();
    }

    public void OnAppleSignOutButtonPressed() => AskToDisconnect(
        "AppleSignout:Confirm:Title", "AppleSignout:Confirm:Message", m_SignInWithApple.Logout);

    public void OnAppleCredentialState(SignInWithApple.CallbackArgs args)
    {
        // Revoked and NotFound both lead back to the sign-in button.
        m_AppleSignInButton.IsActive = args.credentialState != UserCredentialState.Authorized;
        m_AppleSignOutButton.IsActive = !m_AppleSignInButton.IsActive;
    }

    public void OnAppleSigningError(SignInWithApple.CallbackArgs args) => Log.Warning($"Signing in: {args.error}");

    /// <summary>Runs the action at once or after the pending login. Drops it when the login fails.</summary>
    internal static void WhenLoggedIn(Action action)
    {
        if (SessionManager.Instance.IsLoggedIn)
        {
            action();
            return;
        }
        PlayerHttpController.Instance.OnLoginComplete += OnLoginComplete;

        void OnLoginComplete(bool successful, LoginRequest? request, LoginResponse? response, string errorMessage)
        {
            // Unsubscribes after the first result, good or bad, so the action runs at most once
            // and a later login does not trigger it.
            PlayerHttpController.Instance.OnLoginComplete -= OnLoginComplete;
            if (successful)
                action();
        }
    }

    protected override void Started()
    {
        base.Started();
        ShowButtons();
        m_SignInWithApple.onCredentialState += OnAppleCredentialState;
        m_SignInWithApple.onError += OnAppleSigningError;
        // Comes after the subscriptions, because without a stored id the state is reported during
        // this call.
        m_SignInWithApple.GetCredentialState();
        GameEventManager.AddObserver<OnApplicationPauseEvent>(OnPaused);
    }

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<OnApplicationPauseEvent>(OnPaused);
        // The event is static and outlives the popup, so an attempt still pending must not call
        // back into it.
        FacebookManager.OnFacebookLoginComplete -= OnFacebookLoginComplete;
    }

    private static void AskToDisconnect(string title, string message, Action disconnect)
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
        SceneUtils.DisplayGenericLocalizedConfirmationPopup(
            title, message, "confirmationmodal:yes", "confirmationmodal:no", isConfirmed =>
            {
                if (isConfirmed)
                    disconnect();
            });
    }

    /// <summary>Allows a new attempt when the last one never called back.</summary>
    private void OnPaused(GameEvent gameEvent) => m_FacebookConnectInProgress = false;

    private void OnFacebookLoginComplete(bool success, bool stayLoggedIn, bool hadConflict)
    {
        m_FacebookConnectInProgress = false;
        // Needed after a cancelled or unavailable login, where FacebookManager keeps its
        // listeners.
        FacebookManager.OnFacebookLoginComplete -= OnFacebookLoginComplete;
        // A player who keeps their own town is signed out of the other town's account.
        if (success && !stayLoggedIn)
            FacebookManager.Logout();
        else if (success)
        {
            var player = PlayerDataController.Instance;
            // Read before the reward is marked as redeemed below.
            var isNew = hadConflict && !player.IsFacebookRewardRedeemed;
            AudioManager.Instance.PlaySound(
                $"event:/sfx/general_ui/{(isNew ? "generic_purchase_success" : "modal_generic_invoke_3")}");
            player.SetFacebookRewardRedeemed();
            if (hadConflict)
            {
                // The restart takes the place of refreshing the buttons, hence the early return.
                SessionManager.Instance.RestartGame(useForcedRestartScene: true);
                return;
            }
        }
        ShowButtons();
    }

    private void ShowButtons()
    {
        // Login results and confirmations arrive later, when the popup may already be closed.
        if (!Live.Exists(this))
            return;
        var isLoggedIn = FacebookManager.IsLoggedIn;
        (m_FacebookConnectButton.IsActive, m_FacebookConnectedButton.IsActive) = (!isLoggedIn, isLoggedIn);
        m_FacebookPicture.SetSpriteAsync(
            isLoggedIn ? FacebookManager.GetFBPicture(FacebookManager.GetFBId()) : default);
    }
}
