namespace Marrowick.Game;

/// <remarks>Opens the episode and its rewards.</remarks>
public static partial class DeepLinkHelper
{
    /// <param name="onNavigationCompleted">Called with whether the screen is going to open.</param>
    public static void NavigateToSecretMenu(Action<bool>? onNavigationCompleted = null) =>
        NavigateToMapAndRemovePopups(isOnMap =>
        {
            // The town ignores taps briefly after the last window has closed.
            const int attempts = 10;
            TryToOpenSecretMenu(isOnMap ? attempts : 0, onNavigationCompleted);
        });

    /// <param name="forSpecificLevel">Undefined for the next level.</param>
    /// <param name="onNavigationCompleted">Called with whether the player is in town. The intro opens later.</param>
    public static void NavigateToEpisodeLevelIntroAndRemovePopups(
        LevelPath forSpecificLevel, Action<bool>? onNavigationCompleted = null) =>
        NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (isOnMap)
                EpisodeLevelUtils.OpenLevelIntro(null, forSpecificLevel);
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, isOnMap);
        });

    private static void TryToOpenSecretMenu(int attempts, Action<bool>? onDone)
    {
        if (attempts > 0 && !LeftHud_SecretMenuButton.TryOpenSecretMenu())
            DelayedCallbackExecutor.Instance.Add(() => TryToOpenSecretMenu(attempts - 1, onDone), SecondsUntilRetry);
        else
            InvokeUtils.ProtectedInvoke(onDone, attempts > 0);
    }

    public static void NavigateFromMapToEpisodeVenueStore(LevelPath forSpecificLevel) =>
        EpisodeLevelUtils.OpenLevelIntro(
            static isUp =>
            {
                if (!isUp)
                {
                    DebugUtils.LogError(
                        "Tried to open the Episode Venue Store Modal, but encountered an error.", maxRepetitions: 1);
                    return;
                }
                VenueStoreOpenFromQuestGoButtonEvent.Post(true);
                VenueStoreManager.Instance.OpenVenueStoreModal(
                    VenueStoreUtils.FromScene.kLevelIntroEpisode, newStarEarned: false,
                    static _ => VenueStoreOpenFromQuestGoButtonEvent.Post(false),
                    static () => VenueStoreOpenFromQuestGoButtonEvent.Post(false));
            },
            forSpecificLevel);
}
