using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The same with a second service. What is linked is remembered on this device.</summary>
public static class SignInWithApple
{
    public static readonly string kAppleIDPlayerPrefsKey = "AppleIDPlayerPrefsKey";

    private const string Service = "apple";

    public static bool PlayerIdExists() => Runtime.Preferences.GetText(kAppleIDPlayerPrefsKey).Length > 0;

    public static void ClearCachedPlayerId() => Runtime.Preferences.SetText(kAppleIDPlayerPrefsKey, "");

    /// <param name="onDone">Hears whether the player is signed in now.</param>
    public static void Login(Action<bool> onDone) => SignInPopup.WhenLoggedIn(() => HarbourPass.Show(Service, (id, token) =>
    {
        if (id is null)
        {
            InvokeUtils.ProtectedInvoke(onDone, false);
            return;
        }
        Runtime.Preferences.SetText(kAppleIDPlayerPrefsKey, id);
        PlayerHttpController.Instance.RequestLinkAppleId(id, token, "", (_, _, stayLoggedIn, hadConflict) =>
        {
            if (hadConflict)
            {
                SessionManager.Instance.RestartGame(useForcedRestartScene: true);
                return;
            }
            if (!stayLoggedIn)
                ClearCachedPlayerId();
            InvokeUtils.ProtectedInvoke(onDone, stayLoggedIn);
        });
    }));

    /// <summary>Also when the server cannot be told.</summary>
    public static void Logout(Action onDone) => SignInPopup.WhenLoggedIn(() =>
        PlayerHttpController.Instance.RequestUnlinkAppleId((_, _) =>
        {
            ClearCachedPlayerId();
            InvokeUtils.ProtectedInvoke(onDone);
        }));
}
