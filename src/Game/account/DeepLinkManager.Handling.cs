using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class DeepLinkManager
{
    /// <summary>They may act before the player is logged in, and before any link is unlocked.</summary>
    private static readonly string[] s_AlwaysOpen =
    [
        kUrlPath_Helpshift, kUrlPath_AppStore, kUrlPath_DebugGenerateInvite, kUrlPath_ReceiveFriendInvite,
        kUrlPath_DebugLinkPlayer, kUrlPath_ShowIDFAConsent,
    ];

    /// <summary>
    /// The one entry for links from every source. One that comes too early waits for configuration and login.
    /// </summary>
    /// <param name="ignoreRestrictions">It may act during a shift, a story or a tutorial.</param>
    /// <param name="requireLogin">Also for the few commands that could do without.</param>
    /// <param name="onHandleUrlDoneCallback">Whether the player has arrived. Not all commands tell it.</param>
    /// <param name="allowOpenUrlFallback">Other addresses are opened as pages.</param>
    /// <returns>Whether it acts now. The way may still fail.</returns>
    public static bool HandleUrl(
        string url,
        bool ignoreRestrictions = false,
        bool requireLogin = true,
        Action<bool>? onHandleUrlDoneCallback = null,
        bool allowOpenUrlFallback = false)
    {
        if (!LaunchLink.IsSound(url))
            return false;
        // The query may hold codes that nobody else should read.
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

    /// <summary>A new player has other things to learn first.</summary>
    /// <param name="command">In small letters.</param>
    internal static bool IsUnlocked(string command) =>
        s_AlwaysOpen.Contains(command) || command is kUrlPath_TrackInstall or kUrlPath_QuestsModal
        || FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.VenueStore);

    private static bool IsGoodMoment()
    {
        var (scenes, tutorials) = (SceneManager.Instance, TutorialManager.Instance);
        return !scenes.GameplayInProgress && !scenes.StoryInProgress
            && (!tutorials.InTutorialMode || tutorials.CurrentStepConfig?.stepType == TutorialStepType.FollowDeeplink);
    }

    /// <summary>After a failure the link is forgotten, although others go on waiting.</summary>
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
