using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class DeepLinkManager
{
    /// <summary>Commands that work before login, and before links are unlocked.</summary>
    private static readonly string[] s_AlwaysOpen =
    [
        kUrlPath_Helpshift, kUrlPath_AppStore, kUrlPath_DebugGenerateInvite, kUrlPath_ReceiveFriendInvite,
        kUrlPath_DebugLinkPlayer, kUrlPath_ShowIDFAConsent,
    ];

    /// <summary>Entry point for links from every source. Waits for configuration and login if necessary.</summary>
    /// <param name="ignoreRestrictions">Allows the link during a shift, story or tutorial.</param>
    /// <param name="requireLogin">Waits for login even for commands that do not need it.</param>
    /// <param name="onHandleUrlDoneCallback">
    /// Called with whether the player has arrived. Some commands never call it.
    /// </param>
    /// <param name="allowOpenUrlFallback">Opens other addresses as web pages.</param>
    /// <returns>Whether the link is being handled. Navigation may still fail.</returns>
    public static bool HandleUrl(
        string url,
        bool ignoreRestrictions = false,
        bool requireLogin = true,
        Action<bool>? onHandleUrlDoneCallback = null,
        bool allowOpenUrlFallback = false)
    {
        if (!LaunchLink.IsSound(url))
            return false;
        // Omits the query, which may contain secret codes.
        DebugUtils.LogCrashBreadcrumb($"DeepLinkManager.HandleUrl.{url.Split('?')[0]}");
        var deepLink = new ParsedUrl(url);
        if (!deepLink.IsValid)
        {
            if (allowOpenUrlFallback)
                OpenWebView(url);
            return false;
        }

        var command = deepLink.GetFirstPathComponent().ToLowerInvariant();
        var session = SessionManager.Instance;
        if (!s_AlwaysOpen.Contains(command))
        {
            if (!session.IsConfigLoaded || !session.IsLoggedIn)
                requireLogin = true;
            else if (!IsUnlocked(command))
                return false;
        }
        if (command == kUrlPath_TrackInstall)
            ignoreRestrictions = true;
        if (requireLogin && !(session.IsConfigLoaded && session.IsLoggedIn))
        {
            WaitForLogin(() => HandleUrl(url, ignoreRestrictions, requireLogin, onHandleUrlDoneCallback));
            return false;
        }
        if (command is kUrlPath_ReceiveFriendInvite or kUrlPath_DebugLinkPlayer)
            ignoreRestrictions = true;
        return (ignoreRestrictions || IsGoodMoment())
            && s_Handlers.TryGetValue(command, out var handle)
            && handle(deepLink, onHandleUrlDoneCallback);
    }

    /// <summary>Blocks most links for new players.</summary>
    /// <param name="command">In lower case.</param>
    internal static bool IsUnlocked(string command) =>
        s_AlwaysOpen.Contains(command) || command is kUrlPath_TrackInstall or kUrlPath_QuestsModal
        || FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.VenueStore);

    private static bool IsGoodMoment()
    {
        var (scenes, tutorials) = (SceneManager.Instance, TutorialManager.Instance);
        return !scenes.GameplayInProgress && !scenes.StoryInProgress
            && (!tutorials.InTutorialMode || tutorials.CurrentStepConfig?.stepType == TutorialStepType.FollowDeeplink);
    }

    /// <summary>Drops the link after a failed login, while other listeners keep waiting.</summary>
    private static void WaitForLogin(Action then)
    {
        var isOver = false;
        if (!SessionManager.Instance.IsConfigLoaded)
            StaticConfigHttpController.Instance.JoinRequest(End);
        else
            PlayerHttpController.Instance.RequestLogin((isLoggedIn, _, _, _) => End(isLoggedIn));

        void End(bool isWell)
        {
            if (!isOver && isWell)
                then();
            isOver = true;
        }
    }
}
