namespace Marrowick.Game;

/// <summary>Plans the reminders that the player gets while the game is closed. There are none yet.</summary>
public static class NotificationScheduler
{
    /// <summary>Replaces those of the last time.</summary>
    [Unbuilt("modules")]
    public static void ScheduleAllNotifications() { }
}
