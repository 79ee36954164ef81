namespace Marrowick.Game;

/// <summary>All kinds of reminders.</summary>
public static class LocalNotifications
{
    public static AScheduleNotification EnergyFull { get; } = new ScheduleNotificationEnergyFull();

    public static AScheduleNotification StarsAvailable { get; } = new ScheduleNotificationStarsAvailable();

    public static AScheduleNotification PlayerReengagement { get; } = new ScheduleNotificationPlayerReengagement();

    /// <returns>Null for what is no reminder.</returns>
    [Unbuilt("accounts")]
    public static AScheduleNotification? GetScheduleNotificationById(int id) => (LocalNotificationType)id switch
    {
        LocalNotificationType.EnergyFull => EnergyFull,
        LocalNotificationType.StarsAvailable => StarsAvailable,
        LocalNotificationType.PlayerReengagement => PlayerReengagement,
        _ => null,
    };
}
