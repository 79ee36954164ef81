namespace Marrowick.Game;

/// <summary>Plans the reminders that the player gets while he is away from the window.</summary>
public static class NotificationScheduler
{
    /// <summary>Replaces those of the last time. One kind that fails does not keep the others away.</summary>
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

    /// <summary>When the game closes: what would have come later never does, and so does not count for its day.</summary>
    public static void ForgetPending()
    {
        foreach (var type in Enum.GetValues<LocalNotificationType>())
            LocalNotifications.GetScheduleNotificationById((int)type)?.ForgetPending();
    }
}
