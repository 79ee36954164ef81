namespace Marrowick.Game;

/// <remarks>Ways to screens that are still to be built. They lead nowhere, and say so.</remarks>
public static partial class DeepLinkHelper
{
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
