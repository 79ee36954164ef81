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
        SignInWithApple.Login(_ => ShowButtons());
    }

    public void OnAppleSignOutButtonPressed() => AskToDisconnect(
        "AppleSignout:Confirm:Title", "AppleSignout:Confirm:Message", () => SignInWithApple.Logout(ShowButtons));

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
    }

    protected override void Destroyed() => FacebookManager.OnFacebookLoginComplete -= OnFacebookLoginComplete;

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

    private void OnFacebookLoginComplete(bool success, bool stayLoggedIn, bool hadConflict)
    {
        m_FacebookConnectInProgress = false;
        FacebookManager.OnFacebookLoginComplete -= OnFacebookLoginComplete;
        // Whoever keeps his town does not stay signed in with the account of the other.
        if (success && !stayLoggedIn)
            FacebookManager.Logout();
        else if (success)
        {
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_3");
            PlayerDataController.Instance.SetFacebookRewardRedeemed();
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
        var (first, second) = (FacebookManager.IsLoggedIn, SignInWithApple.PlayerIdExists());
        (m_FacebookConnectButton.IsActive, m_FacebookConnectedButton.IsActive) = (!first, first);
        (m_AppleSignInButton.IsActive, m_AppleSignOutButton.IsActive) = (!second, second);
    }
}
