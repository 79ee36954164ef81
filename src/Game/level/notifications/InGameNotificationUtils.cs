namespace Marrowick.Game;

/// <summary>Short banners that tell the player something and go by themselves.</summary>
public static class InGameNotificationUtils
{
    private const int NumAllowedNotifications = 3;

    private static GameContext Context => Contexts.sharedInstance.game;

    public static void Add(string message, string prefabName) => Add(message, AssetInBundle.InGame(prefabName));

    /// <summary>Not in a pause, not while the same is shown, and not when all slots are taken.</summary>
    public static void Add(string message, AssetPath prefabPath)
    {
        if (IsNotificationActive(message)
            || GetCurrentNotificationsWithoutSpawnLocation().Length >= NumAllowedNotifications
            || Context is { isLevelStarted: true, isPaused: true })
            return;
        Context.CreateEntity().AddInGameNotification(message, prefabPath, default);
    }

    public static bool IsNotificationActive(string message) =>
        GetCurrentNotifications().Any(entity => entity.inGameNotification.message == message);

    public static GameEntity[] GetCurrentNotifications() =>
        Context.GetGroup(GameMatcher.InGameNotification).GetEntities();

    public static GameEntity[] GetCurrentNotificationsWithoutSpawnLocation() =>
        [.. GetCurrentNotifications().Where(entity => !entity.hasSpawnLocation)];
}
