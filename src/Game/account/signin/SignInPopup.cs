using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The accounts with which the player can sign in, and those with which he has.</summary>
public sealed class SignInPopup : PlainWindow
{
    internal static readonly AssetPath Scene = new("SignIn");

    // One of each pair is shown.
    [Authored] internal SceneObject m_FacebookConnectButton = null!;
    [Authored] internal SceneObject m_FacebookConnectedButton = null!;
    [Authored] internal SceneObject m_AppleSignInButton = null!;
    [Authored] internal SceneObject m_AppleSignOutButton = null!;
    [Authored] internal SignInWithApple m_SignInWithApple = null!;

    /// <summary>Whose account the first one is.</summary>
    [Authored] internal AsyncImageLAF m_FacebookPicture = null!;

    private bool m_FacebookConnectInProgress;

    /// <summary>Not to children, unless they have signed in before.</summary>
    internal static bool IsOpenToPlayer =>
        VeskaCentralServicesManager.Instance is { IsUnderage: false } or { IsPreExistingUnderAge: true }
        || FacebookManager.IsLoggedIn;

    /// <summary>Children connect an address instead.</summary>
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
        m_FacebookConnectInProgress = true;
        FacebookManager.OnFacebookLoginComplete -= OnFacebookLoginComplete;
        FacebookManager.OnFacebookLoginComplete += OnFacebookLoginComplete;
        FacebookManager.Login();
    }

    public void OnFacebookLogout() => AskToDisconnect(
        "Settings:Facebook:DisconnectConfirm:Title", "Settings:Facebook:DisconnectConfirm:Message", () =>
        {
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
        m_AppleSignInButton.IsActive = args.credentialState != UserCredentialState.Authorized;
        m_AppleSignOutButton.IsActive = !m_AppleSignInButton.IsActive;
    }

    public void OnAppleSigningError(SignInWithApple.CallbackArgs args) => Log.Warning($"Signing in: {args.error}");

    /// <summary>At once, or after the login that is under way. One that fails has been in vain.</summary>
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
        m_SignInWithApple.GetCredentialState();
        GameEventManager.AddObserver<OnApplicationPauseEvent>(OnPaused);
    }

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<OnApplicationPauseEvent>(OnPaused);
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

    /// <summary>An attempt of which nothing was heard can be made again.</summary>
    private void OnPaused(GameEvent gameEvent) => m_FacebookConnectInProgress = false;

    private void OnFacebookLoginComplete(bool success, bool stayLoggedIn, bool hadConflict)
    {
        m_FacebookConnectInProgress = false;
        FacebookManager.OnFacebookLoginComplete -= OnFacebookLoginComplete;
        // Whoever keeps his town does not stay signed in with the account of the other.
        if (success && !stayLoggedIn)
            FacebookManager.Logout();
        else if (success)
        {
            var player = PlayerDataController.Instance;
            var isNew = hadConflict && !player.IsFacebookRewardRedeemed;
            AudioManager.Instance.PlaySound(
                $"event:/sfx/general_ui/{(isNew ? "generic_purchase_success" : "modal_generic_invoke_3")}");
            player.SetFacebookRewardRedeemed();
            if (hadConflict)
            {
                SessionManager.Instance.RestartGame(useForcedRestartScene: true);
                return;
            }
        }
        ShowButtons();
    }

    private void ShowButtons()
    {
        if (!Live.Exists(this))
            return;
        var isLoggedIn = FacebookManager.IsLoggedIn;
        (m_FacebookConnectButton.IsActive, m_FacebookConnectedButton.IsActive) = (!isLoggedIn, isLoggedIn);
        m_FacebookPicture.SetSpriteAsync(
            isLoggedIn ? FacebookManager.GetFBPicture(FacebookManager.GetFBId()) : default);
    }
}
