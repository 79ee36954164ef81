using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Signing in with an account from elsewhere, by which the player gets his town back on another device. Where no such
/// service can be reached, he is told how else he can take it along.
/// </summary>
public static class FacebookManager
{
    private const string Service = "facebook";

    public delegate void FacebookLoginCompleteDelegate(bool success, bool stayLoggedIn, bool hadConflict);

    /// <summary>Told of each attempt. Once an account was linked, or could not be, all are forgotten.</summary>
    public static event FacebookLoginCompleteDelegate? OnFacebookLoginComplete
    {
        add => State.Listeners += value;
        remove => State.Listeners -= value;
    }

    public static bool IsAvailable => HarbourPass.IsAvailable;

    public static bool IsLoggedIn => GetFBId().Length > 0;

    /// <summary>In this run of the game.</summary>
    public static bool HasEverBeenLoggedIn => State.HasEverBeenLoggedIn;

    private static Shared State => GameState.Of<Shared>();

    /// <summary>Empty for nobody.</summary>
    public static string GetFBId() => IsAvailable ? HarbourPass.Find(Service) : "";

    public static void Login()
    {
        if (!IsAvailable)
        {
            SceneUtils.DisplayGenericLocalizedMessagePopup("SignIn:Title", "SignIn:NotAvailable");
            Tell(false, false, false);
            return;
        }
        SignInPopup.WhenLoggedIn(() => HarbourPass.Show(Service, (id, token) =>
        {
            if (id is null)
            {
                Log.Info("Facebook user cancelled login");
                Tell(false, false, false);
                return;
            }
            State.HasEverBeenLoggedIn = true;
            PlayerHttpController.Instance.RequestLinkFacebook(id, token, OnFacebookLinkComplete);
        }));
    }

    /// <summary>The town stays where it is.</summary>
    public static void Logout()
    {
        if (!IsLoggedIn)
            return;
        ForgetAccount();
        SignInPopup.WhenLoggedIn(static () => PlayerHttpController.Instance.RequestUnlinkFacebook());
    }

    /// <summary>The server is not told.</summary>
    internal static void ForgetAccount() => HarbourPass.Forget(Service);

    private static void OnFacebookLinkComplete(bool successful, string? message, bool stayLoggedIn, bool hadConflict)
    {
        Log.Info($"FacebookManager::OnFacebookLinkComplete - successful={successful}, hadConflict={hadConflict}");
        Tell(successful && IsLoggedIn, stayLoggedIn, hadConflict);
        State.Listeners = null;
    }

    private static void Tell(bool success, bool stayLoggedIn, bool hadConflict) =>
        InvokeUtils.ProtectedInvoke(() => State.Listeners?.Invoke(success, stayLoggedIn, hadConflict));

    private sealed class Shared
    {
        public FacebookLoginCompleteDelegate? Listeners;
        public bool HasEverBeenLoggedIn;
    }
}
