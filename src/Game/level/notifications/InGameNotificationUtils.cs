namespace Marrowick.Game;

/// <summary>Short banners that disappear automatically.</summary>
public static class InGameNotificationUtils
{
    private const int NumAllowedNotifications = 3;

    private static GameContext Context => Contexts.sharedInstance.game;

    public static void Add(string message, string prefabName) => Add(message, AssetInBundle.InGame(prefabName));

    /// <summary>
    /// Adds a banner, unless the level is paused, the same message is visible or all slots are in use.
    /// </summary>
    public static void Add(string message, AssetPath prefabPath)
    {
        if (IsNotificationActive(message)
            || GetCurrentNotificationsWithoutSpawnLocation().Length >= NumAllowedNotifications
            || Context is { isLevelStarted: true, isPaused: true })
            return;
        Context.CreateEntity().AddInGameNotification(message, prefabPath, default);
    }

    /// <summary>Removes the visible banners, to make room for something that needs their place.</summary>
    public static void EndAll()
    {
        foreach (var banner in GetCurrentNotificationsWithoutSpawnLocation())
        {
            if (banner.hasDelayedDestroy)
                banner.ReplaceDelayedDestroy(0);
        }
    }

    public static bool IsNotificationActive(string message) =>
        GetCurrentNotifications().Any(entity => entity.inGameNotification.message == message);

    public static GameEntity[] GetCurrentNotifications() =>
        Context.GetGroup(GameMatcher.InGameNotification).GetEntities();

    public static GameEntity[] GetCurrentNotificationsWithoutSpawnLocation() =>
        [.. GetCurrentNotifications().Where(entity => !entity.hasSpawnLocation)];
}
