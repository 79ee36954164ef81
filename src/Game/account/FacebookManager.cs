namespace Marrowick.Game;

/// <summary>
/// Signing in with an account from elsewhere. No such service reaches this game, so nobody is ever signed in: the player is
/// told so, and how he can take his town along instead.
/// </summary>
public static class FacebookManager
{
    public delegate void FacebookLoginCompleteDelegate(bool success, bool stayLoggedIn, bool hadConflict);

    /// <summary>Told of each attempt.</summary>
    public static event FacebookLoginCompleteDelegate? OnFacebookLoginComplete
    {
        add => GameState.Of<Listeners>().All += value;
        remove => GameState.Of<Listeners>().All -= value;
    }

    /// <summary>Whoever signs in gets something, where there is such a service.</summary>
    public static bool IsAvailable => StaticConfigController.Instance.Config?.constants is { facebookConnectRewardId: > 0 };

    public static bool IsLoggedIn => false;

    public static bool HasEverBeenLoggedIn => false;

    public static void Login()
    {
        SceneUtils.DisplayGenericLocalizedMessagePopup("SignIn:Title", "SignIn:NotAvailable");
        InvokeUtils.ProtectedInvoke(() => GameState.Of<Listeners>().All?.Invoke(false, false, false));
    }

    public static void Logout() { }

    private sealed class Listeners
    {
        public FacebookLoginCompleteDelegate? All;
    }
}
