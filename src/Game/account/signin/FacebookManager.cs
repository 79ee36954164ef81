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

    /// <summary>When the game starts. Whoever is signed in is linked again as soon as he plays here.</summary>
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

    /// <summary>Empty for nobody.</summary>
    public static string GetFBId() => IsAvailable ? HarbourPass.Find(Service) : "";

    /// <summary>Has to be fetched.</summary>
    public static AssetPath GetFBPicture(string facebookId) => HarbourPass.FindPicture(facebookId);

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
            Link(id, token, OnFacebookLinkComplete);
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
            // The game has ended while the player was to choose between two towns. He goes on with his own.
            Log.Info("FacebookManager::OnFacebookTokenRefreshed - IsLoggedIn=true, conflict in progress - logging out");
            ForgetAccount();
            return;
        }
        HarbourPass.Prove(Service, GetFBId(), static (id, token) =>
        {
            if (id is not null)
                Link(id, token, OnLinkedAgain);
        });
    }

    /// <summary>Meanwhile the account may belong to another town, or another town may be here.</summary>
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
