namespace Marrowick.Game;

/// <remarks>Ways to screens that are still to be built. They lead nowhere, and say so.</remarks>
public static partial class DeepLinkHelper
{
    /// <param name="characterId">−1 for none in particular.</param>
    [Unbuilt("collections")]
    public static void NavigateFromMapToCharacterLibraryUI(
        Action<bool>? onNavigationCompleted = null, int characterId = -1) =>
        Refuse(onNavigationCompleted);

    [Unbuilt("days")]
    public static void NavigateToSecretMenu(Action<bool>? onNavigationCompleted = null) =>
        Refuse(onNavigationCompleted);

    /// <param name="forSpecificLevel">Undefined for the one to play next.</param>
    [Unbuilt("days")]
    public static void NavigateToEpisodeLevelIntroAndRemovePopups(
        LevelPath forSpecificLevel, Action<bool>? onNavigationCompleted = null) =>
        Refuse(onNavigationCompleted);

    [Unbuilt("days")]
    public static void NavigateFromMapToEpisodeVenueStore(LevelPath forSpecificLevel) { }

    [Unbuilt("events")]
    public static void NavigateToVIPLevelIntroAndRemovePopups() { }

    /// <param name="panCamera">To the place of the event in town.</param>
    /// <param name="comingFromMap">The player has tapped that place.</param>
    [Unbuilt("events")]
    public static void NavigateToLTEventHomeAndRemovePopups(
        LTEventInstance? eventInstance,
        Action<bool>? onNavigationCompleted = null,
        bool panCamera = false,
        bool comingFromMap = false) =>
        Refuse(onNavigationCompleted);

    public static void NavigateToEventLevelSelectAndRemovePopups(
        LTEventInstance? eventInstance, Action<bool>? onNavigationCompleted = null) =>
        NavigateToEventLevelSelectAndRemovePopups(eventInstance, LevelPath.Undefined, onNavigationCompleted);

    /// <param name="specificLevel">Undefined for the one to play next.</param>
    [Unbuilt("events")]
    public static void NavigateToEventLevelSelectAndRemovePopups(
        LTEventInstance? eventInstance, LevelPath specificLevel, Action<bool>? onNavigationCompleted = null) =>
        Refuse(onNavigationCompleted);

    [Unbuilt("accounts")]
    public static void NavigateFromMapToInviterScreen(Action<bool>? onNavigationCompleted = null) =>
        Refuse(onNavigationCompleted);

    private static void Refuse(Action<bool>? onNavigationCompleted) =>
        InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);
}
