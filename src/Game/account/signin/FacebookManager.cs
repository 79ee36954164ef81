using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Sign-in with an external account, which restores the town on another device. Explains the alternatives when no such
/// service is available.
/// </summary>
public static partial class FacebookManager
{
    private const string Service = "facebook";

    public delegate void FacebookLoginCompleteDelegate(bool success, bool stayLoggedIn, bool hadConflict);

    /// <summary>Raised after each attempt. All listeners are removed once linking has succeeded or failed.</summary>
    [PerGame]
    public static partial event FacebookLoginCompleteDelegate? OnFacebookLoginComplete;

    public static bool IsAvailable => HarbourPass.IsAvailable;

    public static bool IsLoggedIn => GetFBId().Length > 0;

    /// <summary>Whether the player was signed in at any time in this session.</summary>
    public static bool HasEverBeenLoggedIn => State.HasEverBeenLoggedIn;

    private static Shared State => GameState.Of<Shared>();

    /// <summary>Called at startup. Links the signed-in account again after the login.</summary>
    public static void Initialize()
    {
        var config = StaticConfigController.Instance;
        config.OnLoaded += OnLoaded;

        void OnLoaded()
        {
            config.OnLoaded -= OnLoaded;
            LinkAgain();
        }
    }

    /// <summary>Returns an empty string when nobody is signed in.</summary>
    public static string GetFBId() => IsAvailable ? HarbourPass.Find(Service) : "";

    /// <summary>The picture may still have to be loaded.</summary>
    public static AssetPath GetFBPicture(string facebookId) => Portraits.Of(facebookId);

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
                Log.Debug("Facebook user cancelled login");
                Tell(false, false, false);
                return;
            }
            State.HasEverBeenLoggedIn = true;
            Link(id, token, OnFacebookLinkComplete);
        }));
    }

    /// <summary>Keeps the town on this device.</summary>
    public static void Logout()
    {
        if (!IsLoggedIn)
            return;
        ForgetAccount();
        SignInPopup.WhenLoggedIn(static () => PlayerHttpController.Instance.RequestUnlinkFacebook());
    }

    /// <summary>Does not notify the server.</summary>
    internal static void ForgetAccount() => HarbourPass.Forget(Service);

    private static void LinkAgain()
    {
        var settings = LocalSaveManager.Instance;
        var hasNotChosen = settings.GetPlayerConflictInProgress();
        if (hasNotChosen)
            settings.SetPlayerConflictInProgress(false);
        if (!IsLoggedIn)
            return;
        if (hasNotChosen)
        {
            // The game was closed during a choice between two towns, so the player keeps the current one.
            Log.Debug("FacebookManager::OnFacebookTokenRefreshed - IsLoggedIn=true, conflict in progress - logging out");
            ForgetAccount();
            return;
        }
        HarbourPass.Prove(Service, GetFBId(), static (id, token) =>
        {
            if (id is not null)
                Link(id, token, OnLinkedAgain);
        });
    }

    /// <summary>Handles the case that the account or this device has been linked to another town meanwhile.</summary>
    private static void OnLinkedAgain(bool successful, string? message, bool stayLoggedIn, bool hadConflict)
    {
        OnFacebookLinkComplete(successful, message, stayLoggedIn, hadConflict);
        if (successful && !stayLoggedIn)
            Logout();
        else if (hadConflict)
            SessionManager.Instance.RestartGame(useForcedRestartScene: true);
    }

    private static void Link(string id, string token, PlayerHttpController.LinkFacebookDelegate onComplete)
    {
        VeskaCentralServicesManager.Instance.AddFacebookUserId(id);
        PlayerHttpController.Instance.RequestLinkFacebook(id, token, onComplete);
    }

    private static void OnFacebookLinkComplete(bool successful, string? message, bool stayLoggedIn, bool hadConflict)
    {
        Log.Debug($"FacebookManager::OnFacebookLinkComplete - successful={successful}, hadConflict={hadConflict}");
        Tell(successful && IsLoggedIn, stayLoggedIn, hadConflict);
        OnFacebookLoginCompleteListeners = null;
    }

    private static void Tell(bool success, bool stayLoggedIn, bool hadConflict) =>
        InvokeUtils.ProtectedInvoke(() => OnFacebookLoginCompleteListeners?.Invoke(success, stayLoggedIn, hadConflict));

    private sealed class Shared
    {
        public bool HasEverBeenLoggedIn;
    }
}
