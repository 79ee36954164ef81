namespace Marrowick.Game;

/// <summary>Schedules the reminders shown while the player is away from the window.</summary>
public static class NotificationScheduler
{
    /// <summary>Replaces earlier reminders. An exception in one type does not affect the others.</summary>
    public static void ScheduleAllNotifications()
    {
        if (PlayerDataController.InstanceOrNull?.Player is null
            || StaticConfigController.InstanceOrNull?.Config is not { localNotifications.Count: > 0 } config)
            return;
        var manager = NotificationManager.Instance;
        manager.CancelAllLocalNotifications();
        if (!manager.NotificationsAllowedAndEnabled)
            return;
        AScheduleNotification.ResetTriggerTimeData();
        foreach (var id in config.localNotifications.Keys)
            InvokeUtils.ProtectedInvoke(() => ScheduleNotification(LocalNotifications.GetScheduleNotificationById(id)));
    }

    public static void ScheduleNotification(IScheduleNotification? notification)
    {
        if (notification is null || !notification.Validate())
            return;
        notification.Cancel();
        notification.Schedule();
    }

    /// <summary>
    /// Removes pending reminders from the daily counts when the game closes, as they will never be shown.
    /// </summary>
    public static void ForgetPending()
    {
        foreach (var type in Enum.GetValues<LocalNotificationType>())
            LocalNotifications.GetScheduleNotificationById((int)type)?.ForgetPending();
    }
}
